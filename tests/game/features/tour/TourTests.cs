/*
 * Takes the new player's tour off its planned path: odd windows, early taps, failed requests, a
 * defeat, a restart. The constructor plays the "new-player" steps, so each test starts where they
 * end and adds further step files through Include, in the order that the tour needs. After that
 * the tests give commands of their own and look at the canvas, the current scene and the tour's
 * controller.
 */
using Quillmoor.Desktop;
using Holes = Quillmoor.Screens.InteractiveTutorialHighLightSimpleRectTransformCreator;

namespace Quillmoor.Tests;

/// <summary>The ways out of the tour that its plays can't take.</summary>
[Trait("Pace", "Slow")]
public sealed class TourTests : IDisposable
{
    readonly TestGame game = TestGame.Start();

    public TourTests() => Include("new-player");

    /// <summary>
    /// Looked up at each use and not kept, so a test asks the controller that is in service at that
    /// moment, also after a restart.
    /// </summary>
    static InteractiveTutorialController Tour => Stage.Service<InteractiveTutorialController>();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// A step with an empty key has no words and passes. The key is the failure message, so it
    /// names the text that is missing.
    /// </summary>
    [Fact]
    public void Every_word_of_the_guide_is_there_in_both_languages() =>
        Assert.All(AllSteps(), step =>
            Assert.All(new[] { LanguageType.En, LanguageType.Ja }, language =>
                Assert.True(step.TextKey == "" || TextStringManager.Instance.Has(step.TextKey, language), step.TextKey)));

    [Theory]
    [InlineData(1920, 1080, 0)]
    [InlineData(600, 1500, 0)]
    [InlineData(750, 1334, 90)]
    public void The_holes_fit_a_window_of_any_shape(int width, int height, int notch)
    {
        // The window gets its shape before the steps that bring up the pointer, so the finger has
        // to be placed within the new bounds.
        Canvas.Current.Resize(width, height, new Insets(0, notch));
        Include("tour-eggs", "tour-to-start");
        Assert.True(AreaOf("Finger").Intersect(AreaOf("Stars")).IsEmpty, "The finger hides the button under the one that it points at.");
        game.Do("can't tap Edit", "tap Start", "wait for Yes", "wait until Finger is gone");
        game.Do("tap Yes", "wait for #INTERACTIVE_TUTORIAL_TEXT23");
    }

    [Fact]
    public void The_last_pointers_find_the_buttons_of_the_home()
    {
        game.Do("wait for GoOn");
        // Single insists that each spot finds exactly one element. The width, 64 to 160 with both
        // ends included, tells a button from a sliver or a whole panel.
        Assert.All([Holes.PresentButton, Holes.PartyButton, Holes.MonsterBoxButton], spot =>
            Assert.InRange(Assert.Single(spot.Find()).CanvasRect.Width, 64, 160));
    }

    [Fact]
    public void While_the_guide_asks_for_a_tap_the_other_buttons_are_pale()
    {
        Include("tour-eggs");
        game.Do("wait 1s");
        var home = Canvas.Current.Layers.SelectMany(layer => layer.SelfAndDescendants()).ToList();
        var (quest, party) = (home.First(each => each.Name == "Quest"), home.First(each => each.Name == "Party"));
        Assert.Equal((1, 0.5f), (quest.Emphasis, party.Emphasis));

        // The failed request opens the way out, and leaving must give full emphasis back to
        // whatever was paled, not just to the button that was asked for.
        game.Do("fail /dungeon/activeList with notdisplay", "tap Quest", "wait for LeaveTour", "tap LeaveTour");
        Assert.All(Canvas.Current.Layers.SelectMany(layer => layer.SelfAndDescendants()), each => Assert.Equal(1, each.Emphasis));
    }

    [Fact]
    public void An_early_tap_completes_the_words_or_shows_the_egg_that_they_ask_for()
    {
        // The first tap goes on to the next words. The second comes while they are still appearing
        // and has to complete them, which is why GoOn is seen without a wait.
        game.Do("wait for #INTERACTIVE_TUTORIAL_TEXT1", "wait for GoOn", "tap Guide", "tap Guide", "see GoOn");
        game.Do("see #INTERACTIVE_TUTORIAL_TEXT2", "tap Guide until #INTERACTIVE_TUTORIAL_TEXT4", "wait for GoOn");
        game.Do("tap Guide", "tap Guide", "see Finger");
    }

    [Fact]
    public void A_step_that_cannot_be_done_offers_a_way_out()
    {
        Include("tour-eggs");
        // Five seconds after the failure there is still no way out, and Back is barred. The tap on
        // LeaveTour below needs it to turn up later.
        game.Do("fail /dungeon/activeList with notdisplay", "tap Quest", "wait 5s", "don't see LeaveTour", "can't tap Back");
        game.Do("tap LeaveTour", "tap Back", "wait for Home");
        Assert.False(Tour.IsPlayingInteractiveTutorial);
    }

    [Fact]
    public void Buttons_that_lead_astray_do_nothing_even_without_the_overlay()
    {
        Include("tour-eggs");
        // This takes away the overlay but does not end the tour, as the last assertion shows. The
        // taps therefore reach the buttons, and the buttons themselves have to refuse.
        Tour.Close();
        game.Do("tap Party", "tap Formation", "tap Gacha", "wait 2s");
        Assert.IsType<MainMenuScene>(SceneLoader.Current);
        Assert.True(Tour.IsPlayingInteractiveTutorial);
    }

    [Fact]
    public void An_error_that_leads_away_ends_the_tour_and_pages_stand_in_for_it()
    {
        game.Do("tap Guide until Finger");
        SystemManager.Instance.BackToTitle();
        Include("to-home");
        game.Do("tap Guide until #Tutorial_ExpEgg", "tap NextPage until #Tutorial_Quest", "tap NextPage until #Tutorial_Mission");
        game.Do("tap NextPage until #Tutorial_MonsterBox", "tap NextPage", "don't see Finger", "tap Quest", "wait for Dungeon");
    }

    [Fact]
    public void After_a_defeat_the_guide_says_how_to_go_on_and_lets_go()
    {
        StartBattle();
        // One team turn is too few to win, so the defeat comes at once. Without a Manager the
        // assignment would be skipped and the limit would stay as it was.
        Assert.IsType<IngameScene>(SceneLoader.Current).Manager?.BattleContext.LimitTeamTurn = 1;

        game.Do("tap Guide until #INTERACTIVE_TUTORIAL_TEXT_DEFEAT", "wait for GoOn", "tap Guide");
        game.Do("wait for #INTERACTIVE_TUTORIAL_TEXT_DEFEAT_2", "tap Guide");
        game.Do("tap #NEXT", "tap #INGAME_TEXT8", "tap Edit");
    }

    [Fact]
    public void A_battle_that_was_left_in_the_tour_is_rejoined_without_it()
    {
        StartBattle();
        game.Do("restart");
        Include("to-home");
        game.Do("tap Guide until #Tutorial_Mission", "tap NextPage until it is gone", "tap Yes");
        game.Do("tap Skip", "tap #YES until #RESULT_WIN", "tap #NEXT");
        Assert.False(Tour.IsPlayingInteractiveTutorial);
    }

    static Rect AreaOf(string name)
    {
        var element = Canvas.Current.Layers.SelectMany(layer => layer.SelfAndDescendants()).First(each => each.IsActive && each.Name == name);
        // Children may stick out of their parent, so the area is the union of the element and its
        // descendants. The element itself is in the sequence, which keeps Aggregate from failing
        // on an empty one.
        return element.SelfAndDescendants().Select(part => part.CanvasRect).Aggregate((area, part) => area.Union(part));
    }

    void StartBattle()
    {
        Include("tour-eggs", "tour-to-start");
        game.Do("tap Start", "tap Yes", "wait for GoOn");
    }

    void Include(params string[] files)
    {
        // The files act on the one running game in the order given, so a later file relies on the
        // state that an earlier one leaves.
        foreach (string file in files)
            foreach (var step in Play.Read(Path.Combine(AppContext.BaseDirectory, "plays", "steps", $"{file}.play")).Steps) step.Do(game);
    }

    /// <summary>
    /// AfterParting is asked for both of its answers, so the words of either branch are checked.
    /// </summary>
    static IEnumerable<TourStep> AllSteps() =>
    [
        .. FirstPlayTour.Steps(), .. FirstPlayTour.AfterDefeat(), .. FirstPlayTour.AfterParting(true), .. FirstPlayTour.AfterParting(false),
    ];
}
