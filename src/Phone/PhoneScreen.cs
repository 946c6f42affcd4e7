using System.Numerics;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Phone;

/// Something that the phone itself shows, until it has an answer.
public abstract class PhoneSheet<TAnswer> : Component
{
    readonly TaskCompletionSource<TAnswer> _answer = new();

    public Task<TAnswer> Answer => _answer.Task;

    /// The answer of somebody who just wants to get away.
    public abstract void Leave();

    protected void Close(TAnswer answer) => _answer.TrySetResult(answer);
}

/// Lies above everything of the game, also above what the game has blocked, and has the back key for itself.
public static class PhoneScreen
{
    const int AboveTheGame = 100;
    const float AppearTime = 0.35f, LeaveTime = 0.2f;

    /// A sheet drops in before the dimmed game. One that fills the window just takes the game's place.
    public static async Task<TAnswer> ShowAsync<TSheet, TAnswer>(Template template, Action<TSheet> fill, bool fillsWindow = false) where TSheet : PhoneSheet<TAnswer>
    {
        var dimmer = Picture("popup-dimmer", alpha: 0).Fill();
        var content = template.Make();
        var sheet = content.Get<TSheet>()!;
        fill(sheet);
        var place = Group("Sheet", content).Fill().With<AlphaGroup>();
        if (!fillsWindow) place.Add<SafeArea>();
        var screen = Group("Phone", dimmer, place).With<HitArea>().With<Canvas>(canvas =>
            (canvas.FillsWindow, canvas.OverrideSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, true, SortingLayerIds.Modals, AboveTheGame));
        screen.KeepOnSceneLoad();

        Keyboard.BackOwners.Add(sheet.Leave);
        try
        {
            Tweens.Alpha(dimmer.Get<Image>()!, 1, AppearTime);
            if (fillsWindow) Tweens.Value(0, 1, AppearTime, alpha => place.Get<AlphaGroup>()!.Alpha = alpha, place);
            else
            {
                content.Transform.LocalScale = Vector3.Zero;
                Tweens.Scale(content.Transform, 1, AppearTime).SetEase(Ease.OutBack);
            }
            return await sheet.Answer;
        }
        finally
        {
            Keyboard.BackOwners.Remove(sheet.Leave);
            Tweens.Alpha(dimmer.Get<Image>()!, 0, LeaveTime);
            if (fillsWindow) Tweens.Alpha(place.Get<AlphaGroup>()!, 0, LeaveTime);
            else Tweens.Scale(content.Transform, 0, LeaveTime);
            Tweens.Wait(LeaveTime, () => EngineObject.Destroy(screen));
        }
    }
}
