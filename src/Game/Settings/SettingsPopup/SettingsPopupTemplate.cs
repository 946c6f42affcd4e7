/*
 * Builds the settings popup on one sheet of paper, from the user id at the top to the buttons at
 * the bottom. Build first makes the parts, then lays them on the paper, and lastly hands the view
 * its references to them. The helpers make rows and buttons, and find the clickable parts and the
 * two looks of a switch in them again.
 */
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Settings;

/// A row for each switch, then the ways out.
public sealed class SettingsPopupTemplate : Template
{
    /// <summary>
    /// As wide as a pair of buttons below: at 321 and 899 they are 578 apart, and 546 + 32 + 546 =
    /// 1124.
    /// </summary>
    const float RowWidth = 1124;

    protected override SceneObject Build()
    {
        var id = Label("", 36, "SoftInk", 600, "UserId").Sized(940, 60).At(610, 124);
        // The first three rows follow each other by 142; the account row stands lower, to leave
        // room for its heading at 688.
        var (music, sound, notifications, facebook) =
            (Row(TextSet.Music, "music", 271), Row(TextSet.Sound, "sound", 413), Row(TextSet.Notifications, "bell", 555), Row(TextSet.Facebook, "friends", 793));
        // The account row holds this tag, not the paper, so its place is counted within that row.
        var reward = Forms.RewardTag().At(746, 59);
        var accounts = Label(TextSet.Accounts, 44, "Bark", alignment: TextAlignment.Left).Sized(RowWidth, 70).At(610, 688);
        var (contact, faq) = (Way("button-theme", TextSet.ContactUs, 321, 964), Way("button-theme", TextSet.Faq, 899, 964));
        var (terms, policy) = (Way("button-quiet", TextSet.ToS, 321, 1112), Way("button-quiet", TextSet.PrivacyPolicy, 899, 1112));
        var (erase, close) = (Way("button-coral", TextSet.EraseData, 610, 1260), StockPopups.CloseButton());
        var paper = StockPopups.House(1392, id, music, sound, notifications, accounts, facebook.Holding(reward), contact, faq, terms, policy, erase, close)
            .Pin(Middle, down: 108);
        StockPopups.TitleOf(paper).Content = TextSet.Settings;
        return Group("Settings", paper).With<SettingsPopupView>(view =>
        {
            (view.Music, view.Sound, view.Notifications) = (Switching(music), Switching(sound), Switching(notifications));
            // Its click depends on the choice that is just being made.
            view.Sound.TarvoButton.SoundClip = "";
            // This row gets a component of its own, because it has a reward to show besides its
            // two looks.
            view.Facebook = facebook.Add<SettingsAccountToggle>(it =>
            {
                (it.TarvoButton, it.ToggledState, it.UnToggledState) = (ButtonOf(facebook), StateOf(facebook, "On"), StateOf(facebook, "Off"));
                (it.Reward, it.RewardText) = (reward, reward.GetInChildren<Text>(includeInactive: true)!);
            });
            (view.ContactUsButton, view.FaqButton, view.EraseDataButton) = (ButtonOf(contact), ButtonOf(faq), ButtonOf(erase));
            (view.TermsButton, view.PolicyButton, view.CloseButtons) = (ButtonOf(terms), ButtonOf(policy), [ButtonOf(close)]);
            view.UserIdText = id.Get<Text>()!;
        });
    }

    /// The whole row switches.
    static SceneObject Row(string text, string icon, float y)
    {
        // Both looks are pinned to the same spot. StateOf finds them by these names, so a new name
        // has to be changed there as well.
        var (on, off) = (Forms.SwitchLook(true, icon).Named("On"), Forms.SwitchLook(false, icon).Named("Off"));
        foreach (var look in (ReadOnlySpan<SceneObject>)[on, off]) look.Pin(Right, right: -36);
        var label = Label(text, 48, weight: 700, alignment: TextAlignment.Left);
        var row = Part("row", RowWidth, called: text).Holding(label, on, off).AsButton(text).At(610, y);
        label.Fill(left: 48);
        return row;
    }

    static SceneObject Way(string part, string text, float x, float y)
    {
        var way = Part(part, 546, 112, text, text);
        var label = way.GetInChildren<Text>(includeInactive: true)!;
        label.FontSize = label.MaxSize = 52;
        return way.AsButton(text).At(x, y);
    }

    static SettingsToggleButton Switching(SceneObject row) => row.Add<SettingsToggleButton>(it =>
        (it.TarvoButton, it.ToggledState, it.UnToggledState) = (ButtonOf(row), StateOf(row, "On"), StateOf(row, "Off")));

    /// <summary>
    /// Only for what Row has made, with a name given there; the exclamation mark checks nothing
    /// when the program runs.
    /// </summary>
    static SceneObject StateOf(SceneObject row, string name) => row.Transform.Find(name)!.Object;

    /// <summary>
    /// The part must have been made a button already, as Row and Way do with AsButton.
    /// </summary>
    static TarvoButton ButtonOf(SceneObject part) => part.Get<TarvoButton>()!;
}
