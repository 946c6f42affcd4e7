/*
 * Turns the elapsed share of a movement into the share of the way covered. Evaluate reads a family
 * and a form from the number of the Ease value, and builds the Out and InOut forms by mirroring
 * the family's inward function. The enumeration and Inward therefore have to keep the same order.
 */
namespace KestovarWords.Engine;

/// How a movement spreads over its time.
public enum Ease
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InSine, OutSine, InOutSine,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InBounce, OutBounce, InOutBounce,
    InBack, OutBack, InOutBack,
    InElastic, OutElastic, InOutElastic,

    /// A curve of the tween's own.
    Curve,
}

public static class Eases
{
    /// <summary>
    /// Keeps InBack below 0 until about 0.63 of its time and OutBack above 1 in mirror image, so
    /// results can leave 0 to 1.
    /// </summary>
    const double Overshoot = 1.70158;
    const double ElasticPeriod = 0.3;

    /// The ways in, in the order of the enumeration; the other two forms are made from them.
    static readonly Func<double, double>[] Inward =
    [
        static t => t * t,
        static t => t * t * t,
        static t => t * t * t * t,
        static t => t * t * t * t * t,
        static t => 1 - Math.Cos(t * Math.PI / 2),
        static t => t <= 0 ? 0 : Math.Pow(2, 10 * (t - 1)),
        static t => 1 - Math.Sqrt(1 - t * t),
        static t => 1 - Bounce(1 - t),
        static t => t * t * ((Overshoot + 1) * t - Overshoot),
        static t => t is <= 0 or >= 1 ? t : -Math.Pow(2, 10 * (t - 1)) * Math.Sin((t - 1 - ElasticPeriod / 4) * 2 * Math.PI / ElasticPeriod),
    ];

    /// The place reached at a time from 0 to 1.
    public static double Evaluate(Ease ease, double time)
    {
        time = Math.Clamp(time, 0, 1);
        if (ease is Ease.Linear or Ease.Curve) return time;
        // OutCubic is 5: 4 divided by 3 gives family 1 and form 1, so time 0.5 yields 1 - 0.125 =
        // 0.875.
        var (family, form) = Math.DivRem((int)ease - 1, 3);
        var inward = Inward[family];
        return form switch
        {
            0 => inward(time),
            1 => 1 - inward(1 - time),
            _ => time < 0.5 ? inward(time * 2) / 2 : 1 - inward(2 - time * 2) / 2,
        };
    }

    static double Bounce(double t)
    {
        const double Step = 2.75, Strength = 7.5625;
        // Later arms shift t to the middle of their arch, whose ends reach 1.
        return t switch
        {
            < 1 / Step => Strength * t * t,
            < 2 / Step => Strength * (t -= 1.5 / Step) * t + 0.75,
            < 2.5 / Step => Strength * (t -= 2.25 / Step) * t + 0.9375,
            _ => Strength * (t -= 2.625 / Step) * t + 0.984375,
        };
    }
}
