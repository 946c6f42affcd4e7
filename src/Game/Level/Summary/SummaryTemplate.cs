using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Home;
using KestovarWords.Seasons;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Level;

/// Title, won coins, streak, speed and points above the season's house.
public sealed class SummaryTemplate : Template
{
    const float Width = 1440, Height = 2560;
    const float PopSeconds = 0.35f, TurnSeconds = 60, FlightSpeed = 1.6f;

    protected override SceneObject Build()
    {
        var title = Title(Label("", 112, "White")).Sized(1300, 160).At(720, 318);
        var money = Money().At(720, 620);
        var ribbon = new StreakRibbonTemplate(stays: true).Make().At(720, 875);
        var (speed, speedText) = Result("clock", "Speed", 440);
        var (points, pointsText) = Result("mastery", TextSet.Mastery, 1000);
        // The number follows its sign.
        Label("+", 72, "Cream", alignment: TextAlignment.Left).Sized(50, 90).At(209, 110).Under(points);
        pointsText.Object.At(381, 110);
        var flight = Flight(pointsText, points).At(840, 1126);
        var results = Group("Results", money, title, ribbon, speed, points, flight).Fill().With<AlphaGroup>();
        var house = new SeasonProgressTemplate().Make().At(720, 1815.5f);
        var hint = Label(TextSet.TapToSkip, 56, "Cream", 700, "TapToSkip").Sized(800, 96).Pin(Bottom, down: -46).Hidden();
        var skip = Group("Skip").Fill().AsButton(setUp: button => button.SoundClip = "");
        return Group("Summary", skip, Group("Content", house, results).Sized(Width, Height).Pin(Middle), hint)
            .Fill()
            .With<AlphaGroup>()
            .With<SummaryAnimations>(it =>
            {
                (it.Results, it.TapToSkipObject, it.StreakRibbon) = (results.Get<AlphaGroup>()!, hint, ribbon.Get<StreakRibbon>()!);
                (it.TitleAnimation, it.SpeedAnimation) = (Appearing(title, title.Get<Text>()!), Appearing(speed, speedText));
                (it.MoneyAnimation, it.MetaReward, it.MetaRewardEffect) =
                    (money.Get<SummaryMoneyRewardAnimation>()!, points, flight.Get<UIFlyingMetaRewardEffect>()!);
            })
            .With<SummaryView>(view =>
            {
                (view.Group, view.Animations) = (view.Get<AlphaGroup>()!, view.Get<SummaryAnimations>()!);
                (view.SkipButton, view.SeasonProgress) = (skip.Get<TarvoButton>()!, house.Get<SeasonProgressView>()!);
            })
            .With<AimsAtTopBar>(it => it.Aim = topBar => it.Get<SummaryAnimations>()!.FlyTo(topBar.CoinIcon, topBar.MasteryIcon))
            .With<SummaryInstaller>()
            .Hidden();
    }

    static SceneObject Title(SceneObject label)
    {
        var text = label.Get<Text>()!;
        text.Rim = new TextRim(Looks.Token("Ink"), text.FontSize * 0.2f, text.FontSize * 0.05f);
        return label;
    }

    /// The sum, in the middle with its coin, before rays that turn slowly.
    static SceneObject Money()
    {
        var rays = Part("sunburst").Pin(Middle).With<AlphaGroup>();
        var coin = Icon("coin", 236).With<LayoutItem>(item => (item.PreferredWidth, item.PreferredHeight) = (236, 236));
        var label = Title(Label("", 232, name: "Amount"));
        var amount = label.Get<Text>()!;
        (amount.Color, amount.Wrap) = (Color.FromHex("#FFE08A"), false);
        var sum = Group("Sum", coin, label).Fill().With<HorizontalGroup>(row => (row.SizesChildren, row.Spacing) = (true, 24));
        var flight = new FlyingRewardTemplate(SpriteLibrary.Icon("coin"), speed: FlightSpeed).Make();

        var light = rays.Get<AlphaGroup>()!;
        var show = PopIn(sum).Move(alpha => light.Alpha = alpha, 0, 1);
        var turn = new AnimationClip("Turn", TurnSeconds, loops: true)
            .Move(angle => rays.Transform.LocalEulerAngles = new Vector3(0, 0, angle), 0, 360, Ease.Linear);
        rays.With<ClipPlayer>(player => player.Add(turn).PlaysAutomatically = true);
        return Group("Money", rays, sum, flight).Sized(1300, 320).Hidden().With<ClipPlayer>(player => player.Add(show)).With<SummaryMoneyRewardAnimation>(it =>
        {
            (it.Coin, it.Text, it.Flight) = (coin.Transform, amount, flight.Get<FlyingRewardEffect>()!);
            (it.Animation, it.ShowClip) = (it.Get<ClipPlayer>()!, show);
        });
    }

    static (SceneObject Panel, Text Value) Result(string icon, string about, float x)
    {
        var value = Label("", 72, "Cream", 800, "Value", TextAlignment.Left).Sized(310, 90).At(339, 110);
        var panel = Part("result", called: about).At(x, 1126).Hidden().Holding(
            Icon(icon, 128).At(96, 80),
            Label(about, 42, "Cream", 700, "About", TextAlignment.Left).Sized(310, 56).At(339, 50),
            value);
        return (panel, value.Get<Text>()!);
    }

    /// The points on their way to the top bar. They start at their panel, which stays.
    static SceneObject Flight(Text number, SceneObject panel)
    {
        var show = PopIn(panel).At(0, () => panel.SetActive(true));
        var flight = Group("PointsFlight").Hidden().With<SortingGroup>(group => group.SortingLayer = SortingLayerIds.Modals);
        var particles = FlyingRewardTemplate.AddParticles(flight, SpriteLibrary.Icon("mastery"), size: 1);
        particles.SimulationSpeed = FlightSpeed;
        return flight.With<ClipPlayer>(player => player.Add(show)).With<UIFlyingMetaRewardEffect>(it =>
        {
            (it.Text, it.FlyingParticleSystem, it.Animation, it.ShowClip) = (number, particles, it.Get<ClipPlayer>()!, show);
            (it.PathCurveX, it.PathCurveY, it.TextTweenDelay) = (FlyingRewardTemplate.Across, FlyingRewardTemplate.Up, 0.2f);
        });
    }

    static SimpleAnimationWithText Appearing(SceneObject part, Text text)
    {
        var show = PopIn(part);
        part.With<ClipPlayer>(player => player.Add(show));
        return part.Add<SimpleAnimationWithText>(it => (it.Animation, it.Text, it.ShowClip) = (part.Get<ClipPlayer>()!, text, show));
    }

    static AnimationClip PopIn(SceneObject part)
    {
        var group = part.Add<AlphaGroup>();
        return new AnimationClip("Show", PopSeconds)
            .Move(alpha => group.Alpha = alpha, 0, 1)
            .Move(size => part.Transform.LocalScale = new Vector3(size), 0.7f, 1, Ease.OutBack);
    }
}
