/*
 * Pins down the arithmetic for vectors, boxes, colours, gradients and sliced images with values
 * that can be checked by hand.
 */
using System.Numerics;
using KestovarWords.Engine;

namespace KestovarWords.Tests.Foundation;

public class DrawingExtensionsTests
{
    [Fact]
    public void Vectors_turn_and_boxes_scale_as_images_need_it()
    {
        // Angle 0 points up here and positive degrees turn clockwise, while
        // RadiansFromNormalizedVector measures from the x axis and gives a quarter turn for up.
        Close(new Vector2(0, 1), 0f.RadiansToVector2());
        Close(new Vector2(0, -1), new Vector2(1, 0).RotatedByDegrees(90));
        Assert.Equal(MathF.PI / 2, new Vector2(0, 1).RadiansFromNormalizedVector(), 5);
        // Boxes are min x, min y, max x, max y. Factors are held between 0 and 1, so 2 gives 20
        // and not 40.
        Assert.Equal(new Vector2(5, 20), new Vector4(0, 0, 10, 20).LerpMinMax(new Vector2(0.5f, 2)));
        // The box has no width, which gives 0 and not a division by zero; in height, 10 lies
        // halfway from 5 to 15.
        Assert.Equal(new Vector2(0, 0.5f), new Vector4(5, 5, 5, 15).InverseLerpMinMax(new Vector2(7, 10)));
        Assert.Equal(new Vector4(2.5f, 2.5f, 7.5f, 7.5f), new Vector4(0, 0, 10, 10).ScaleMinMaxCentered(0.5f));
        Assert.Equal(new Vector4(0, 2, 5, 5), new Vector4(-3, 2, 9, 7).ConstrainMinMaxTo(new Vector4(0, 0, 5, 5)));

        static void Close(Vector2 expected, Vector2 actual) => Assert.InRange(Vector2.Distance(expected, actual), 0, 1e-5f);
    }

    [Fact]
    public void Colours_grey_out_and_lie_over_each_other()
    {
        // Red has a grey value of 0.299, and halfway to it lie 0.6495 for red and 0.1495 for the
        // others. Alpha stays.
        Assert.Equal(new Color(0.6495f, 0.1495f, 0.1495f, 0.5f), new Color(1, 0, 0, 0.5f).Desaturated(0.5f));
        Assert.Equal(new Color(0.6f, 0.6f, 0.6f), Color.White.DarkOut());
        // The colour that the method is called on lies on top, so opaque red hides the green.
        Assert.Equal("#FF0000FF", new Color(1, 0, 0).PreAlphaBlend(new Color(0, 1, 0, 0.3f)).ToHex());
        Assert.Equal(Color.Clear, Color.Clear.PreAlphaBlend(Color.White.WithAlpha(0)));
        Assert.Equal("#FF0000FF", new Color(1, 0, 0).ToHex());
    }

    [Fact]
    public void A_gradient_blends_to_its_grey_copy_and_back()
    {
        var colored = new ColorGradient(new(new Color(1, 0, 0), 0), new(Color.White, 1));
        var grey = colored.Clone();
        grey.Desaturate();
        var shown = new ColorGradient();

        shown.Lerp(colored, grey, 0.5f);
        Assert.Equal(new Color(0.6495f, 0.1495f, 0.1495f), shown.Evaluate(0));
        // A factor below 0 counts as 0 and gives the coloured gradient back unchanged.
        shown.Lerp(colored, grey, -1);
        Assert.Equal(new Color(1, 0, 0), shown.Evaluate(0));
        Assert.Equal(Color.White, shown.Evaluate(1));
    }

    [Fact]
    public void Borders_shrink_together_when_they_no_longer_fit()
    {
        using var loop = new GameLoop();
        var image = SceneObject.WithRect("Image").Add<Image>();
        image.LayoutRect!.SizeDelta = new Vector2(100, 100);

        // Borders first grow or shrink with the image: 15 of 100 turns 10 into 1.5, and 200 of 100
        // turns it into 20.
        Assert.Equal(new Vector4(1.5f, 20, 1.5f, 20), image.GetAdjustedBorders(new Vector4(10), new Vector2(15, 200)));
        // Together 120 wide in a space of 100, both are scaled by 100/120 to 50.
        Assert.Equal(new Vector4(50, 0, 50, 0), image.GetAdjustedBorders(new Vector4(60, 0, 60, 0), new Vector2(100, 100)));
        // The image was given no sprite, which yields an empty rectangle and no failure.
        Assert.Equal(default, image.CalculateSpriteRect(new Rect(0, 0, 10, 10)));
    }
}
