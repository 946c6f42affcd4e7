/*
 * Shows progress on a slider: 3 of 10 gives a range from 0 to 10 and value 3; StartValue isn't
 * used.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;

namespace KestovarWords;

public static class SliderExtensions
{
    public static void SetProgressData(this Slider slider, ProgressData progress)
    {
        slider.MinValue = 0;
        slider.MaxValue = progress.RequiredProgress;
        slider.Value = progress.CurrentProgress;
        slider.WholeNumbers = true;
    }
}
