/*
 * Shows one sum of money as open or as won. The template lays both looks in the same place and
 * hands them to the component, whose SetData then shows exactly one of them. The money text is a
 * part beside the two looks, so it stays visible in either state.
 */
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// A sum of money on the way of a challenge: still to be won, or won.
public sealed class ProgressElement : Component
{
    /// <summary>
    /// The template has to set this and the two below before SetData is called; null! only quiets
    /// the compiler.
    /// </summary>
    public SceneObject Active { get; set; } = null!;
    public SceneObject Completed { get; set; } = null!;
    public Text MoneyText { get; set; } = null!;

    public void SetData(bool completed, int money)
    {
        MoneyText.Content = TextFormatter.Cash(money);
        Active.SetActive(!completed);
        Completed.SetActive(completed);
    }
}

public sealed class ProgressElementTemplate : Template
{
    const float Width = 330, Height = 110;

    protected override SceneObject Build()
    {
        var (active, completed) = (Part("reward-open", Width, Height).Holding(Icon("coin", 80).At(60, 55)), Part("reward-claimed", Width, Height).Holding(Icon("check", 70).At(60, 55)));
        var money = Label("", 60, name: "Money", alignment: TextAlignment.Left).Sized(210, 90).At(215, 55);
        return Group("Progress", active, completed, money).Sized(Width, Height)
            .With<ProgressElement>(it => (it.Active, it.Completed, it.MoneyText) = (active, completed, money.Get<Text>()!));
    }
}
