using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// A reward's graphic with how much of it there is beside it.
public sealed class RewardLineTemplate(BalanceRewardDTO reward) : Template
{
    const float Width = 340, Height = 110, IconSize = 96, Gap = 14, FontSize = 76;

    protected override SceneObject Build()
    {
        var isMoney = reward.Type == RewardTypeDTO.Currency;
        // One coin says it at this size.
        var icon = isMoney ? Icon("coin", IconSize) : RewardLook.Icons.Get(reward.Item.ToString())!.Make().Sized(IconSize, IconSize);
        var quantity = Label(RewardLook.Quantity(reward, isMoney ? "${0}" : "{0}"), FontSize, name: "Quantity", alignment: TextAlignment.Left)
            .Fill(left: IconSize + Gap);
        (quantity.Get<Text>()!.Wrap, quantity.Get<Text>()!.AutoSize) = (false, true);
        return Group("Reward", icon.Pin(Left), quantity).Sized(Width, Height);
    }
}
