using KestovarWords.Challenges;
using KestovarWords.Engine;
using KestovarWords.Seasons;
using KestovarWords.Ui;
using static KestovarWords.Ui.Build;
using static KestovarWords.Ui.Scenery;

namespace KestovarWords.Home;

/// The season's house in its garden, the way into a level below it, and a row of buttons at the window's foot.
public sealed class LobbyTemplate : Template
{
    const float Width = 1440, Height = 2560;

    /// From here on the landscape beside the canvas is seen.
    const float WideWindow = 2400;

    /// Room below the daily challenge for those who sit there.
    const float TallWindow = 3060;

    const float RowHeight = 280, RowMiddle = 320, RaisedInTallWindows = 40;

    protected override SceneObject Build()
    {
        var house = new SeasonHouseTemplate().Make().At(720, 1005.5f);
        var play = PlayButton().At(720, 1688);
        var daily = DailyButton().At(720, 1938);
        var (smallMoon, tallMoon) = (Picture("moon").Pin(Top, right: -524, down: 132), Picture("moon").Sized(594, 594).Pin(Top, right: -486, down: 101));
        var moon = Group("Moon", smallMoon, tallMoon).Fill();
        var scenery = Wide(moon).Sized(Width, Height).Pin(Middle);
        var street = Group("Street", Picture("glow-soft-round", alpha: 0.42f, name: "Pool").Sized(1520, 520).At(720, 1760), Lamp(132), Lamp(1308), Passers());
        var home = Group("Home", scenery, Group("Canvas", house, street.Sized(Width, Height).Pin(Middle), play, daily).Sized(Width, Height).Pin(Middle)).Fill();

        var row = Group("Features").Sized(Width, RowHeight).Pin(Bottom, down: RowHeight / 2 - RowMiddle).With<LobbyButtonRow>();

        Idlers().Under(home).With<ShownWithRoom>(room =>
        {
            (room.Parts, room.Otherwise, room.Height) = ([.. room.Object.Transform.Children.Select(static part => part.Object), tallMoon], [smallMoon], TallWindow);
            room.Arrange = isTall => row.Pin(Bottom, down: RowHeight / 2 - RowMiddle - (isTall ? RaisedInTallWindows : 0));
        });

        return Group("Lobby", moon, home, row).Fill()
            .With<AlphaGroup>()
            .With<LobbyView>(view =>
            {
                (view.HomeContainer, view.SeasonProgress) = (home, house.Get<SeasonProgressView>()!);
                (view.JourneyPlayButton, view.DailyChallengeButton) = (play.Get<JourneyPlayButtonView>()!, daily.Get<DailyChallengeButtonView>()!);
                view.Buttons = row.Get<LobbyButtonRow>()!;
            })
            .With<LobbyInstaller>()
            .Hidden();
    }

    static SceneObject PlayButton()
    {
        var button = Part("button-lamp-large", text: "", called: "Play").AsButton().With<PressedByEnter>();
        WithIcon(button, "play", 132);
        return button.With<JourneyPlayButtonView>(view => view.Button = button.Get<TarvoButton>()!);
    }

    static SceneObject DailyButton()
    {
        var button = Part("button-theme", text: TextSet.DailyChallengeLabel, called: "DailyChallenge").AsButton("DailyChallenge");
        var sheen = button.Transform.Find("button-theme-face")!.Object.Add<ImageSheenDriver>();
        var completed = Label(TextSet.Completed, 40, "Straw", 700, "Completed").Hidden();
        WithIcon(button, "calendar", 112, completed);
        var isNew = Part("badge", 150, 66, text: "NEW", called: "New").At(815, 3).Hidden();
        isNew.GetInChildren<Text>(includeInactive: true)!.FontSize = 36;
        return button.Holding(isNew).With<DailyChallengeButtonView>(view =>
            (view.Button, view.CompletedLabel, view.NewBadge, view.Sheen) = (button.Get<TarvoButton>()!, completed, isNew, sheen)).Hidden();
    }

    /// Icon and text stand in the middle of the button together, however long the text is and whatever is said below it.
    static void WithIcon(SceneObject button, string icon, float size, params SceneObject[] below)
    {
        var words = Group("Words", [button.Get<TarvoButton>()!.Text!.Object, .. below]).With<VerticalGroup>(column => (column.Spacing, column.SizesChildren) = (-12, true));
        var line = Group("Line", Icon(icon, size), words).Fill().Under(button);
        line.Add<HorizontalGroup>(group => (group.Spacing, group.SizesChildren) = (18, true));
        line.Transform[0].Object.Add<LayoutItem>(item => (item.PreferredWidth, item.PreferredHeight) = (size, size));
    }

    static SceneObject Lamp(float x) => Part("street-lamp").At(x, 1990 - 461 / 2f);

    /// What stands beside the canvas. The moon has room to be large there.
    static SceneObject Wide(SceneObject smallMoon)
    {
        SceneObject[] parts = [Standing("moon", -1010, 520, 2), .. Garlands(eaves: 618, height: 640, foot: 1712)];
        return Group("Wide", parts)
            .With<ShownWithRoom>(room => (room.Parts, room.Otherwise, room.Width) = (parts, [smallMoon], WideWindow));
    }

    /// They stand in the street, before the house and its garden.
    static SceneObject Passers()
    {
        SceneObject[] parts = [.. PoolsOfLamps(), PoolOfLight(-66, 2132), Standing("lamplighter", -66, 2132, 0.8f), PoolOfLight(1486, 2010), Standing("cat", 1486, 2010, 1.5f)];
        return Group("Passers", parts).Sized(Width, Height).Pin(Middle).With<ShownWithRoom>(room => (room.Parts, room.Width) = (parts, WideWindow));
    }

    /// They sit below the buttons of tall windows.
    static SceneObject Idlers() =>
        Group("Idlers", [.. PoolsOfLamps(), PoolOfLight(720, 2320, 900), Standing("lantern-crook", 628, 2316), Standing("cat", 806, 2322, 1.5f)]).Sized(Width, Height).Pin(Middle);

    /// Seen where the window shows more than the canvas.
    static SceneObject[] PoolsOfLamps() => [PoolOfLight(132, 1990), PoolOfLight(1308, 1990)];
}
