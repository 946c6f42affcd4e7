using KestovarWords.Engine;

namespace KestovarWords.Ui;

public static class ButtonLook
{
    /// Makes a part something to press: the whole of it gives way, and its label keeps off the round ends.
    public static SceneObject AsButton(this SceneObject part, string eventName = "", Action<TarvoButton>? setUp = null)
    {
        var area = part.Add<HitArea>();
        var label = part.GetInChildren<Text>(includeInactive: true);
        if (label != null)
        {
            label.AutoSize = true;
            label.Object.Fill(left: 32, right: 32);
        }
        return part.With<TarvoButton>(button =>
        {
            (button.ButtonGraphic, button.Text, button.UiEventName) = (area, label, eventName);
            setUp?.Invoke(button);
        }).GivingWay(part);
    }

    /// A button that fades while it is off.
    public static SceneObject AsFadingButton(this SceneObject part) => part.With<AlphaGroup>().AsButton(setUp: button =>
        (button.DisabledState, button.DisabledAlpha, button.CanvasGroup) = (DisabledStateType.CanvasGroupAlpha, 0.45f, part.Get<AlphaGroup>()));

    /// Lets a button rise and sink on its edge; what has none shrinks when pressed. The edge may belong to a part within the button.
    public static SceneObject GivingWay(this SceneObject button, SceneObject body)
    {
        if (!PressMotion.HasEdge(body)) return button;
        button.Get<TarvoButton>()!.PressAnimation = PressAnimationType.None;
        return button.With<PressMotion>(motion => motion.Body = body);
    }
}
