using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The player is at home: eggs come, the tree counts down, and every button works.</summary>
sealed class MainMenuStateMain(MainMenuStateManager owner) : MainMenuState(owner)
{
    readonly PeriodWatch minutes = new(TimeSpan.FromMinutes(1));

    /// <summary>In less time, hardly anybody hatches eggs on another device.</summary>
    readonly ReturnWatch player = new(TimeSpan.FromSeconds(30));

    protected override void OnEnter(object? argument)
    {
        SoundManager.Instance.PlayBGM(BGMType.Main, fadeoutDuration: 1, fadeinDuration: 0);
        Home.SelectScene = LeaveFor;
        Home.TouchEgg = Owner.Hatching.Touch;
        Home.SelectWorldTreeEggDataEvent = () => WorldTreeWindow.Open(Scene, Owner.Tree, closed: PointAtTreeEgg);
        Home.SelectRaremonEggItemEvent = () => new EggItemBox(Owner).Open();
        Home.SelectLoginBonus = Hub.OpenLoginBonusView;
        Home.SelectFriend = OpenFriends;
        Home.SelectPresentListEvent = () => Hub.OnSelectPresentList();
        Home.IsListening = true;

        Owner.Field.Refresh(laysEggs: true);
        Owner.Report.RestartInterval();
        Scene.StartCoroutine(Hub.CheckNotReceivedPresents());
    }

    protected override void OnUpdate()
    {
        Owner.Field.Refresh(laysEggs: Guide is not { HoldsEggsBack: true });
        // Its count must not leave out the egg that a bell is hatching at this moment.
        if (!Hub.Connecting.IsActive)
        {
            if (player.HasReturned()) Owner.Report.LookForHatches();
            Owner.Report.SendIfDue();
        }
        Owner.Tree.Update();
        Home.IsNotReceivedPresentsExist = Hub.IsNotReceivedPresentsExist;
        // A report of hatched eggs brings word of a mission that they have achieved.
        Home.HasAchievedMission = User.User.hasAchievedMission;
        if (minutes.HasTurned()) Run(Owner.Calls.Repeat());
    }

    // Whatever of it is refused is asked for again each minute.
    protected override IEnumerator Fetch(PageCalls calls) => Owner.Calls.Renew().Then(Owner.Report.ShowAll);

    protected override void OnExit() => Home.IsListening = false;

    // The page has just said that it waits in its nest.
    void PointAtTreeEgg()
    {
        if (Home.Eggs[0] is { IsBlank: false, FXAnchor: { } nest }) new EggEffects(Home).Shine(nest);
    }

    void OpenFriends()
    {
        var menu = Hub.OpenInPlaceOfHeader(new MainMenuFriendSelectContext { HasRequests = Home.HasFriendRequest }, Scene.Object);
        Run(new FriendRequestListApi { IsSilent = true }.SendRequest(answer => menu.HasRequests = answer.userFriendRequestCount > 0));
    }

    static void LeaveFor(SceneType scene)
    {
        if (Guide?.Allows(scene) == false) return;
        if (scene == SceneType.Quest) Quest.UpdateQuestSelect(QuestFromType.MainMenu);
        if (scene == SceneType.Dictionary) AnalyticsEvents.OpenBook();
        Hub.GoTo(scene, HasSeveralWaysIn(scene) ? SceneType.MainMenu : null);
    }

    // These are told where their back button leads.
    static bool HasSeveralWaysIn(SceneType scene) =>
        scene is SceneType.MonsterBox or SceneType.StarBox or SceneType.Formation or SceneType.Party or SceneType.Exchange;
}
