/*
 * Shows the prizes for the best places of one league, a card for each place. The template builds
 * the cards and collects their reward rows in order of place; the view then fills each row with
 * the prize that fits both place and league. The controller passes the prizes on when it is
 * created and closes the popup on a click.
 */
using KestovarWords.Data;
using KestovarWords.Engine;
using KestovarWords.Framework;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;

namespace KestovarWords.Challenges;

/// The prizes of all leagues, and the league that is meant.
public sealed record CompetitionRewardInfo(Guid LeagueId, IReadOnlyList<BalanceMasteryChallengeTournamentChallengeDTO> Rewards);

public interface ICompetitionInfoPopupController : IPopupController;

public interface ICompetitionInfoPopupView : IView
{
    event Action? CloseClick;
    void SetData(CompetitionRewardInfo info);
}

/// Shows what the best three of the player's league will win.
public sealed class CompetitionInfoPopupController : BasePopupController<ICompetitionInfoPopupView>, ICompetitionInfoPopupController
{
    public override string PopupName => "Competition Info Popup";

    public CompetitionInfoPopupController(ICompetitionInfoPopupView view, CompetitionRewardInfo info) : base(view)
    {
        Listen(() => ScreenView.CloseClick += Close, () => ScreenView.CloseClick -= Close);
        ScreenView.SetData(info);
    }
}

public sealed class CompetitionInfoPopupView : PopupView, ICompetitionInfoPopupView
{
    public event Action? CloseClick;

    public Text HeaderText { get; set; } = null!;
    public IReadOnlyList<TarvoButton> CloseButtons { get; set; } = [];

    /// One for each place.
    public IReadOnlyList<SceneObject> Places { get; set; } = [];

    /// <summary>
    /// Adds lines and removes none, so it is meant to be called once for each view, as the
    /// controller does.
    /// </summary>
    public void SetData(CompetitionRewardInfo info)
    {
        // Places count from 1 and the list from 0: the row at index 0 takes the prize of place 1.
        // Where the league has no prize for a place, its card stays without lines.
        for (var i = 0; i < Places.Count; i++)
            foreach (var reward in info.Rewards.FirstOrDefault(prize => prize.Place == i + 1 && prize.GroupId == info.LeagueId)?.Rewards ?? [])
                new RewardLineTemplate(reward).Make().Under(Places[i]);
    }

    protected override void OnCreate()
    {
        HeaderText.Content = TextSet.MCRewardsViewHeader;
        foreach (var button in CloseButtons) button.SetAction(() => CloseClick?.Invoke());
    }
}

public sealed class CompetitionInfoPopupTemplate : Template
{
    const float CardHeight = 240, FirstCard = 440, NextCard = 272;

    protected override SceneObject Build()
    {
        var close = StockPopups.CloseButton();
        var header = Label("", 76, name: "Header").Sized(860, 210).At(610, 200);
        var places = new List<SceneObject>();
        // ToArray runs Card once for each place, in order, and so fills the places that the view
        // gets below. Left lazy, each pass over the cards would build them and add their rows
        // again.
        var cards = Enumerable.Range(1, PlaceLook.Count).Select(Card).ToArray();
        var house = StockPopups.House(1196, [Icon("trophy", 150).At(610, -48), close, header, .. cards]).Pin(Middle, down: 80);
        return Group("CompetitionInfo", house).With<CompetitionInfoPopupView>(view =>
            (view.HeaderText, view.CloseButtons, view.Places) = (header.Get<Text>()!, [close.Get<TarvoButton>()!], places));

        SceneObject Card(int place)
        {
            // Reaches from 290 to 1090 within the card's 1124, clear of the gift, which ends at
            // 240.
            var rewards = Group("Rewards").Sized(800, CardHeight).At(690, CardHeight / 2).With<HorizontalGroup>(row => row.Spacing = 24);
            places.Add(rewards);
            var gift = Icon("gift", 180).At(150, CardHeight / 2);
            gift.Get<Image>()!.Sprite = PlaceLook.Gift(place);
            // The cards' middles lie at 440, 712, 984 and so on, which leaves 32 between cards of
            // 240.
            return Part("reward-shut", 1124, CardHeight, called: $"Place{place}").Holding(gift, rewards).At(610, FirstCard + (place - 1) * NextCard);
        }
    }
}
