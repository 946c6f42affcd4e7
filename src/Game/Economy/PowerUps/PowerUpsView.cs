/*
 * Shows the power-up buttons and the ad button as one bar and passes their clicks on as events.
 * OnCreate connects the buttons, so the properties that hold them must be filled before it runs.
 * Find leads from a type to its button, and the methods that concern a single power-up go through
 * it. Show and Hide share Unfold, which scales the bar's height and gives a task to wait for. The
 * two sealed classes add nothing but the interface under which each style is requested.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Tutorials;
using KestovarWords.Ui;

namespace KestovarWords.Economy;

public abstract class PowerUpsView : BaseView, IPowerUpsView
{
    const float AppearAnimationDuration = 0.3f;

    public event Action<PowerUpTypeDTO>? PowerUpClickEvent;
    public event Action? RewardedAdClickEvent;

    /// What unfolds and folds away.
    public Transform Bar { get; set; } = null!;

    public AlphaGroup Group { get; set; } = null!;
    public PowerUpButton RandomLetterPowerUpButton { get; set; } = null!;
    public PowerUpButton MultipleRandomLettersPowerUpButton { get; set; } = null!;
    public PowerUpButton RevealSpecificLettersPowerUpButton { get; set; } = null!;
    public AdRewardButton GetRewardedAdButton { get; set; } = null!;

    /// <summary>
    /// Holds the last value given to EnableInput. UpdateInteractableView changes the look of the
    /// group and leaves this as it is.
    /// </summary>
    public bool Interactable { get; private set; } = true;

    public bool IsPowerUpPromptLooping =>
        RandomLetterPowerUpButton.IsPromptLooping || MultipleRandomLettersPowerUpButton.IsPromptLooping || RevealSpecificLettersPowerUpButton.IsPromptLooping;

    /// <summary>
    /// A button missing here would be passed over by EnableInput and StopLoopingPowerupPrompt.
    /// </summary>
    PowerUpButton[] Buttons => [RandomLetterPowerUpButton, MultipleRandomLettersPowerUpButton, RevealSpecificLettersPowerUpButton];

    protected override void OnCreate()
    {
        GetRewardedAdButton.GetCashClickEvent += () => RewardedAdClickEvent?.Invoke();
        // Runs through all types, so one that Find doesn't know throws here already, when the view
        // is created, and not at the first click.
        foreach (var type in Enum.GetValues<PowerUpTypeDTO>()) Find(type).SetAction(() => PowerUpClickEvent?.Invoke(type));
    }

    public void UpdatePowerUpQuantity(IPowerUp powerUp) => Find(powerUp.Type).SetQuantity(powerUp.Quantity);

    public void SetState(IReadOnlyDictionary<PowerUpTypeDTO, IPowerUp> powerUps)
    {
        // Types that are absent from the dictionary keep what they showed before.
        foreach (var (type, powerUp) in powerUps)
        {
            var button = Find(type);
            button.SetQuantity(powerUp.Quantity);
            button.SetState(powerUp.State, $"LVL {powerUp.UnlockLevel}");
            button.SetCost(TextFormatter.Cash(powerUp.CoinsCost));
        }
    }

    public Vector3 GetPosition(PowerUpTypeDTO powerUp) => Find(powerUp).Transform.Position;

    public void UpdateInteractableView(bool interactable) => TweenHelper.ShowInteractable(Group, interactable);

    /// <summary>
    /// True doesn't open every button: each one also asks its own state, so a power-up that isn't
    /// unlocked stays off. The ad button is governed by EnableAdButtonInput alone.
    /// </summary>
    public void EnableInput(bool enabled)
    {
        foreach (var button in Buttons) button.SetInteractable(enabled);
        Interactable = enabled;
    }

    public void EnableAdButtonInput(bool locked, bool enabled) => GetRewardedAdButton.UpdateState(locked, enabled);

    public void SetAdButtonLockedText(string text) => GetRewardedAdButton.SetLockedText(text);

    public void AnimatePowerupPrompt(PowerUpTypeDTO powerUp, bool loop)
    {
        var button = Find(powerUp);
        button.AnimatePrompt(loop);
        // In the first levels there is nothing to be seen yet, so nothing to be heard.
        if (button.InteractableInState) SoundManager.PlaySound(Sounds.PowerupWiggle);
    }

    public void StopLoopingPowerupPrompt()
    {
        // All three are told to stop, as it isn't recorded which one was prompted.
        foreach (var button in Buttons) button.StopLoopingPowerUpPrompt();
    }

    public void BindHighlightableObject()
    {
        HighlightableObjectCache.Add(this, HighlightableObject.RevealRandomLetterPowerUp, RandomLetterPowerUpButton);
        HighlightableObjectCache.Add(this, HighlightableObject.RevealSpecificLetterPowerUp, RevealSpecificLettersPowerUpButton);
        HighlightableObjectCache.Add(this, HighlightableObject.RevealMultipleRandomLettersPowerUp, MultipleRandomLettersPowerUpButton);
    }

    /// <summary>
    /// Removes by the same owner under which BindHighlightableObject added the buttons.
    /// </summary>
    public void UnbindHighlightableObject() => HighlightableObjectCache.RemoveAll(this);

    /// <summary>
    /// Unfolding takes half the time of folding, 0.15 seconds against 0.3.
    /// </summary>
    public Task Show() => Unfold(from: 0, to: 1, AppearAnimationDuration / 2);

    public Task Hide() => Unfold(from: 1, to: 0, AppearAnimationDuration);

    /// <summary>
    /// A number outside the enum gives null here, where Find would throw.
    /// </summary>
    public Transform? GetPowerUpButtonTransform(PowerUpTypeDTO powerUp) => Enum.IsDefined(powerUp) ? Find(powerUp).Transform : null;

    Task Unfold(float from, float to, float seconds)
    {
        // The newest wish wins, but whoever waits for an older one goes on.
        Tweens.Cancel(Bar, complete: true);
        // The bar jumps to its starting height at once, and only then does the tween lead it to
        // the other end.
        Bar.LocalScale = new Vector3(1, from, 1);
        return TaskUtils.FromCallback(done => Tweens.ScaleY(Bar, to, seconds).OnComplete(done));
    }

    PowerUpButton Find(PowerUpTypeDTO powerUp) => powerUp switch
    {
        PowerUpTypeDTO.RevealRandomLetter => RandomLetterPowerUpButton,
        PowerUpTypeDTO.RevealRandomLetters => MultipleRandomLettersPowerUpButton,
        PowerUpTypeDTO.RevealSpecificLetter => RevealSpecificLettersPowerUpButton,
        _ => throw new ArgumentOutOfRangeException(nameof(powerUp), $"Could not find power up view for type {(int)powerUp}"),
    };
}

public sealed class CirclePowerUpsView : PowerUpsView, ICirclePowerUpsView;

public sealed class KeyboardPowerUpsView : PowerUpsView, IKeyboardPowerUpsView;
