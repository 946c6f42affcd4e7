/*
 * Runs a fixed row of stats and copies their coloured texts to the labels in Texts, matched by
 * index. In each update every stat first gets UpdateState, to gather what it needs, and then
 * Calculate once its own interval has passed. The text is copied in each frame, so it stays on its
 * label between two calculations.
 */
using System.Globalization;
using KestovarWords.Engine;

namespace KestovarWords.Framework;

/// Shows developers how the game runs, in green, yellow or red.
public sealed class ClientStatsDisplay : Component
{
    public const string Red = "#ff0000", Yellow = "#ffff00", Green = "#00ff00";

    public interface IClientStat
    {
        /// Of game time.
        float SecondsBetweenUpdates { get; }

        string Text { get; }

        void Calculate();

        /// Every frame.
        void UpdateState() { }
    }

    /// <summary>
    /// A due time of 0 makes each stat calculate in the first update instead of after its first
    /// interval.
    /// </summary>
    readonly (IClientStat Stat, double Due)[] _stats = [(new FpsClientStat(), 0), (new TextureMemoryClientStat(), 0), (new DrawCallsClientStat(), 0)];

    /// One for each figure: frames a second, memory of textures, draw calls.
    public IReadOnlyList<Text> Texts { get; set; } = [];

    public void ToggleActive(bool on) => Object.SetActive(on);

    protected override void OnUpdate()
    {
        for (var i = 0; i < _stats.Length; i++)
        {
            var (stat, due) = _stats[i];
            stat.UpdateState();
            if (Time.Now >= due)
            {
                stat.Calculate();
                // Written to the array, since the deconstructed due is only a copy.
                _stats[i].Due = Time.Now + stat.SecondsBetweenUpdates;
            }
            // With fewer labels than stats, the surplus stats still run unseen.
            if (i < Texts.Count) Texts[i].Content = stat.Text;
        }
    }

    sealed class FpsClientStat : IClientStat
    {
        double _sum;
        int _frames;

        public float SecondsBetweenUpdates => 0.5f;

        public string Text { get; private set; } = "";

        public void UpdateState()
        {
            // Real time: a frozen or hurried game has as many frames as ever.
            if (Time.UnscaledDelta == 0) return;
            // Sums each frame's own rate: frames of 0.01 s and 0.04 s add 100 and 25, which
            // average 62.5.
            _sum += 1 / Time.UnscaledDelta;
            _frames++;
        }

        public void Calculate()
        {
            // Without a counted frame the last text stays; 0 / 0 would give NaN.
            if (_frames == 0) return;
            var average = _sum / _frames;
            Text = (average.ToString("0.0", CultureInfo.InvariantCulture) + " FPS").Color(average < 30 ? Red : average < 50 ? Yellow : Green);
            (_sum, _frames) = (0, 0);
        }
    }

    sealed class TextureMemoryClientStat : IClientStat
    {
        const long BytesPerMegabyte = 1 << 20;

        public float SecondsBetweenUpdates => 5;

        public string Text { get; private set; } = "";

        public void Calculate()
        {
            var bytes = Texture.LoadedBytes;
            // The division drops the fraction, while the colour goes by exact bytes: 99.9 MB reads
            // 99 and is green, 100 is yellow, 120 red.
            Text = $"{bytes / BytesPerMegabyte} MB".Color(bytes < 100 * BytesPerMegabyte ? Green : bytes < 120 * BytesPerMegabyte ? Yellow : Red);
        }
    }

    sealed class DrawCallsClientStat : IClientStat
    {
        public float SecondsBetweenUpdates => 1;

        public string Text { get; private set; } = "";

        public void Calculate() => Text = "N/A Draw Calls";
    }
}
