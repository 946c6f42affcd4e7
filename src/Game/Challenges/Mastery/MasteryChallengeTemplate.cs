/*
 * Builds the week's screen as a tree of scene objects and hands the parts to the components that
 * drive them. Build joins the house front, the header, the tab track, both tabs and the layers for
 * a prize; MasteryChallengeView gets references to them, so it needs no search of its own.
 * Positions given to At are centres, in a space 1440 wide and 2560 high with y growing downwards.
 * The reward item template is instantiated later, by the view, once for each reward of a prize.
 */
using System.Numerics;
using KestovarWords.Data;
using KestovarWords.Economy;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Level;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// A house front with the player's week on it: the climb past the milestones, or the tournament.
public sealed class MasteryChallengeTemplate : Template
{
    const float Width = 1440, Height = 2560, ListTop = 950;

    /// Milestones: how many there is room for, and where they stand.
    const int Cells = 6;
    /// <summary>
    /// Card i has its centre at 1054 + 236 * i, so the sixth is at 2234, inside the bar, which runs
    /// from 956 to 2332. More cards or a wider step need a longer bar.
    /// </summary>
    const float CellsTop = 956, FirstCell = 1054, NextCell = 236, ClimbHeight = 1376, ClimbX = 206;

    protected override SceneObject Build()
    {
        var (front, hill) = HouseFront.Build("mastery");
        var header = Header();
        var (track, personalButton, tournamentButton) = TabTrack.Build(1124, 112);
        var (personal, tournament) = (Personal(), Tournament());
        (personalButton.Tab, tournamentButton.Tab) = (personal.Get<PersonalTabView>()!, tournament.Get<TournamentTabView>()!);
        var content = Group("Content", header, track.At(720, 856), personal, tournament).Sized(Width, Height).Pin(Top);
        var (fade, box, rewards) = (Fade(), Group("Box").Pin(Middle), Group("RewardItems").Pin(Middle, down: -420));
        // The order of children is the order of layers: the night lies over the content, and the
        // gift box and its rewards over the night.
        return Group("MasteryChallenge", front, content, hill, fade, box, rewards).Fill().With<AlphaGroup>().With<MasteryChallengeView>(view =>
        {
            (view.HeaderText, view.PointsText, view.TimerText, view.NameText) = (TextOf("Header"), TextOf("Points"), TextOf("Time/Timer"), TextOf("Name/Text"));
            view.PlayerBalance = [header];
            (view.PersonalButton, view.TournamentButton) = (personalButton, tournamentButton);
            (view.PersonalTab, view.TournamentTab) = (personal.Get<PersonalTabView>()!, tournament.Get<TournamentTabView>()!);
            (view.Fade, view.BoxContainer, view.RewardItems) = (fade.Get<SimpleAnimation>()!, box, rewards);
        }).With<MasteryChallengeInstaller>().Hidden();

        // The paths must match the names given in Header; a text that isn't found breaks the build
        // of the screen here.
        Text TextOf(string name) => header.Transform.Find(name)!.Object.Get<Text>()!;
    }

    /// This week's points on the left; the player and the time that is left on the right.
    static SceneObject Header()
    {
        var text = Label("", 44, "Cream", 700, "Text").With<LayoutItem>();
        RankedRow.FitName(text);
        var name = Group("Name", Small(Picture(RankedRow.OwnPortrait), 76), text).Sized(500, 80).At(826, 62).With<HorizontalGroup>(AlignRight);
        var timer = Group("Time", Small(Icon("clock", 68), 68), Label("", 52, "Cream", name: "Timer")).Sized(560, 80).At(796, 134).With<HorizontalGroup>(AlignRight);
        return Part("result", 1124, 204, called: "Week").Holding(
            Left("Header", 42, 700, 48, 62), Icon("mastery", 88).At(92, 134), Left("Points", 80, 800, 152, 134), name, timer).At(720, 658);

        // The row sizes its children, so the size is given to the LayoutItem too and not just to
        // the object.
        static SceneObject Small(SceneObject picture, float size) =>
            picture.Sized(size, size).With<LayoutItem>(item => (item.PreferredWidth, item.PreferredHeight) = (size, size));

        static void AlignRight(HorizontalGroup row) => (row.Spacing, row.SizesChildren, row.Alignment) = (16, true, KestovarWords.Ui.Build.Right);

        // Takes the left edge, not the centre: a box 560 wide at x + 280 begins at x, so Points at
        // 152 fills 152 to 712.
        static SceneObject Left(string name, float size, int weight, float x, float y) =>
            Label("", size, "Cream", weight, name, TextAlignment.Left).Sized(560, size * 1.4f).At(x + 280, y);
    }

    static SceneObject Personal()
    {
        // Drawn from left to right, so it is turned to climb down.
        var fill = Picture("progress-fill").Fill();
        // Built lying down, as long as the climb is high, and centred at 1644; after the quarter
        // turn its left end is at the top, at 956.
        var climb = Group("Climb", Picture("progress-track").Fill(), fill).Sized(ClimbHeight, 40).At(ClimbX, CellsTop + ClimbHeight / 2)
            .With<Slider>(slider => slider.Fill = fill.LayoutRect);
        climb.Transform.LocalEulerAngles = new Vector3(0, 0, -90);
        var cells = Enumerable.Range(0, Cells).Select(i => Cell().At(720, FirstCell + i * NextCell)).ToArray();
        return Group("Personal", [climb, .. cells]).Fill().With<PersonalTabView>(tab =>
        {
            (tab.Slider, tab.Cells) = (climb.Get<Slider>()!, [.. cells.Select(cell => cell.Get<PersonalRewardView>()!)]);
            // Where on the slider each card's centre lies, from 0 to 1: the first at 98 / 1376,
            // about 0.07, the last at 1278 / 1376, about 0.93. The bar thus reaches a card when
            // its value equals the entry.
            tab.CellValues = [.. Enumerable.Range(0, Cells).Select(i => (FirstCell + i * NextCell - CellsTop) / ClimbHeight)];
        });
    }

    static SceneObject Cell()
    {
        // The row is as wide as the screen, so ClimbX puts the lamp on the bar. What goes inside a
        // face counts from the card's own left edge instead, which is at 778 - 504 = 274.
        const float CardWidth = 1008, CardHeight = 196, Card = 778, Half = CardHeight / 2;
        var lamp = Picture("progress-step-done").At(ClimbX, Half);
        var claim = Part("button-leaf", 280, 116, text: TextSet.Claim, called: "Claim").AsButton("ClaimMasteryReward").At(828, Half);
        claim.Get<TarvoButton>()!.Text!.MaxSize = 56;
        var inactive = Face("reward-shut", Picture("reward-lock").At(918, Half), Icon("lock", 64).At(918, Half));
        var active = Face("reward-open", claim);
        var claimed = Face("reward-claimed", Icon("check", 56).At(748, Half), Label(TextSet.Claimed, 44, name: "Done").Sized(220, 70).At(886, Half));
        claimed.Transform.Find("Done")!.Object.Get<Text>()!.Color = Color.FromHex("#1F6B41");
        var required = Label("", 60, name: "Required", alignment: TextAlignment.Left).Sized(180, 90).At(182, 55);
        var line = SceneObject.WithRect("Line").Sized(5, 108).At(278, 55).With<Image>(it => it.Color = Color.FromHex("#DDBE8B"));
        var need = Group("Need", Icon("mastery", 84).At(42, 55), required, line).Sized(280, 110).At(450, Half).With<AlphaGroup>();
        var reward = Group("Reward").Sized(340, 110).At(804, Half).With<AlphaGroup>();
        var particles = Group("Particles").At(680, Half).With<ParticleSystem>(it =>
        {
            (it.Sprite, it.Duration, it.Rate, it.Burst) = (SpriteLibrary.Get("spark"), 0.1f, 0, 20);
            (it.StartSpeed, it.StartLifetime, it.StartSize) = ((200, 600), (0.4f, 0.7f), (0.4f, 1));
            it.SizeOverLife = it.AlphaOverLife = AnimationCurve.Linear((0, 1), (1, 0));
        });
        return Group("Milestone", Picture("progress-step-ahead").Sized(60, 60).At(ClimbX, Half), lamp, inactive, active, claimed, need, reward, particles)
            .Sized(Width, CardHeight).With<PersonalRewardView>(view =>
            {
                (view.Inactive, view.Active, view.Claimed, view.Lamp) = (inactive, active, claimed, lamp);
                (view.ClaimButton, view.RequiredText) = (claim.Get<TarvoButton>()!, required.Get<Text>()!);
                (view.Need, view.Reward, view.Particles) = (need.Get<AlphaGroup>()!, reward.Get<AlphaGroup>()!, particles.Get<ParticleSystem>()!);
            });

        static SceneObject Face(string part, params SceneObject[] content) => Part(part, CardWidth, CardHeight).Holding(content).At(Card, Half);
    }

    static SceneObject Tournament()
    {
        // At takes the centre, so half the height is added to keep the list's top edge at ListTop
        // whatever its height.
        var ranking = RankedList.Build(Row, Looks.Token("Cream").WithAlpha(0.3f)).At(720, ListTop + RankedList.Height / 2);
        var offline = Label("", 64, "Cream", 700, "Offline").Sized(1000, 400).At(720, 1560);
        return Group("Tournament", ranking, offline).Fill().With<TournamentTabView>(tab =>
        {
            (tab.List, tab.OfflineText) = (ranking.Get<RankedList>()!, offline.Get<Text>()!);
            // Needs the List set in the line above, and works because Row puts a
            // LeaderboardElement on what it builds.
            tab.PlayerRow = tab.List.Own.Get<LeaderboardElement>()!;
        });
    }

    static SceneObject Row()
    {
        var row = RankedRow.Build(pointsAt: 758).Pin(Middle);
        var box = GiftBox();
        var gift = Part("gift-button", called: "Gift").AsButton("MasteryPrize").Holding(box.Pin(Middle)).At(1038, 57);
        return Group("Place", row.Holding(gift)).Sized(RankedRow.Width, RankedRow.Height).With<LeaderboardElement>(element =>
            (element.Row, element.GiftButton, element.RewardBox) = (row.Get<RankedRow>()!, gift.Get<TarvoButton>()!, box.Get<LeaderboardElementRewardBox>()!));
    }

    static SceneObject GiftBox()
    {
        // Body and lid are separate pictures of one size on one centre: together they look whole,
        // and the lid can move alone.
        const float Size = 76;
        var (body, top) = (Icon("gift-first-body", Size), Icon("gift-first-lid", Size));
        return Group("GiftBox", body.Pin(Middle), top.Pin(Middle)).Sized(Size, Size)
            .With<LeaderboardElementRewardBox>(it => (it.Top, it.Body) = (top.Get<Image>()!, body.Get<Image>()!));
    }

    /// The night that falls over the screen while a prize is opened.
    static SceneObject Fade()
    {
        const float Seconds = OpeningGiftTemplate.Seconds, Dark = 0.78f, BannerRoom = 300;
        var night = Group("Night").Fill(bottom: -BannerRoom).With<Image>(it => it.Color = Color.FromHex("#0B0A20"));
        // Clear until 1.7 s, dark at 2.2, held until 0.4 s before the end, then clear again and
        // switched off. The keys stay in order just while the gift's Seconds is above 2.6.
        var clip = new AnimationClip("Fade", Seconds).Keys(SummaryParts.FadeOf(night), (1.7f, 0), (2.2f, Dark), (Seconds - 0.4f, Dark), (Seconds, 0)).At(Seconds, () => night.SetActive(false));
        return night.With<ClipPlayer>(player => player.Add(clip)).With<SimpleAnimation>(it => it.Animation = it.Get<ClipPlayer>()!).Hidden();
    }
}

/// A reward that leaps out of the gift, and how much of it there is.
public sealed class MasteryChallengeRewardItemTemplate(BalanceRewardDTO reward) : Template
{
    const float Seconds = 1.6f;

    protected override SceneObject Build()
    {
        var icon = reward.Type == RewardTypeDTO.Currency ? Icon("coin", 200) : RewardLook.Icons.Get(reward.Item.ToString())!.Make().Sized(200, 200);
        var item = Group("Reward", icon.Pin(Middle), Label($"{reward.Quantity}", 88, "Cream").Sized(260, 120).Pin(Middle, down: 160)).Sized(240, 400);
        var fade = SummaryParts.FadeOf(item);
        // Applied at once, because the clip starts after a delay of more than four seconds and the
        // item would be seen until then.
        fade(0);
        // Visible by 0.15 s, then fading out between 1.3 and 1.6. The scale reaches 1 at 0.4 s,
        // and OutBack takes it a little past 1 on the way.
        var clip = new AnimationClip("Leap", Seconds)
            .Keys(fade, (0, 0), (0.15f, 1), (Seconds - 0.3f, 1), (Seconds, 0))
            .Move(size => item.Transform.LocalScale = new Vector3(size, size, 1), 0.3f, 1, Ease.OutBack, end: 0.4f);
        return item.With<ClipPlayer>(player => player.Add(clip)).With<MasteryChallengeRewardItem>(it => it.Player = it.Get<ClipPlayer>()!);
    }
}
