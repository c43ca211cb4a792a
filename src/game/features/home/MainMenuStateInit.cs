using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Behind the cover: fetches the player and the town, furnishes the home and greets the player.</summary>
sealed class MainMenuStateInit(MainMenuStateManager owner) : MainMenuState(owner)
{
    // A window and the show that follows it are less than that apart.
    const int FramesOfRest = 10;

    /// <summary>From the tap that leads here to the home's first moment, and from then on.</summary>
    const float SecondsOfLeaving = 1, SecondsOfTappingOn = 1;

    /// <summary>Those that the player has yet to see.</summary>
    LoginBonusReceiveResultModel[] bonuses = [];
    LoginBonusContext? receipt;
    TutorialContext? lessons;
    Coroutine? greeting, uncovering;
    Vector2? wayHome;

    protected override void OnEnter(object? argument)
    {
        // A player who came to the box from the parties of ranked matches, and left it by the menu, isn't led back there any more.
        Pvp.SetIsFromPvPPartySelect(false);
        var (place, time) = Stage.Service<Pointer>().LastTap;
        if (Time.UnscaledElapsed - time < SecondsOfLeaving) wayHome = place;
        Run(StartUp());
    }

    IEnumerator StartUp()
    {
        yield return Owner.Calls.Send(() => new UserGetInfoApi(), TakePlayer);
        if (User.User.id != 0) yield return PlayerLanguage.Tell(isSilent: false);
        LocalNotificationWrapper.CancelAllDisplayedNotifications();
        Hub.CloseMenu();
        Home.Season = Master.GetOperationConfigIntValue("season");
        Scene.Object.AddView(Home);

        yield return CommonApiDataHelper.Instance.EnsureMasterData();
        if (!CommonApiDataHelper.HasMasterData) yield break; // on the way back to the title

        yield return Owner.Calls.Send(() => new TownGetInfoApi(), TakeTown);
        if (User.User.id == 0)
        {
            // Neither call has brought the player's record. Without it, hatched eggs would be counted from zero.
            Hub.OpenErrorDialog(new() { text = TextStringManager.GetCommonErrorText(), selectOk = Hub.BackToTitle });
            yield break;
        }

        LocalNotificationWrapper.Renew();
        Home.HideStar = Master.GetOperationConfigBoolValue("HIDE_STAR");
        yield return ReportLaunch();
        yield return FetchForOtherScreens();

        ShowHeader();
        if (FirstPlay.IsAhead) Welcome();
        Guide?.Arrived();
        bool greets = Guide is not { IsTouring: true };
        if (greets) yield return Owner.Calls.Send(() => new LoginBonusReceiveApi(), TakeBonuses);
        yield return Owner.Calls.Send(() => new QuestGetRejoinInfoApi(), TakeUnfinished, isForArrival: true);

        Owner.Tree.ShowCountdown();
        if (greets) greeting = Scene.StartCoroutine(Greet());
        uncovering = Scene.StartCoroutine(Owner.ChangeBehindCover(MainMenuStateType.Main).Then(() => Scene.StartCoroutine(PassOverLastTaps())));
    }

    /// <summary>Whoever has come here by tapping "back" again and again, or "home" twice, may tap there once more.</summary>
    IEnumerator PassOverLastTaps()
    {
        if (wayHome is not { } tapped || Home.LastTapsPlace is not { } place) yield break;
        place.WorldPosition = Canvas.Current.FlipY(tapped);
        var cover = place.Add(new Cover());
        yield return new WaitForSecondsRealtime(SecondsOfTappingOn);
        cover.Enabled = false;
    }

    static void TakePlayer(UserGetInfoResponse answer)
    {
        var saved = SaveData.Instance.UserData;
        bool isChanged = saved.UserName != User.User.name || saved.MainAddress != User.User.mainWalletAddress;
        saved.UserName = User.User.name;
        saved.MainAddress = User.User.mainWalletAddress;
        // Another device has changed it, and the title shows the name that a login with the key asks for.
        if (isChanged) SaveData.Instance.SaveNow();
        Hub.Header.RequiredSecondsForRecovery = answer.playerEnergy.requiredSecondsForRecovery;
    }

    void TakeTown(TownGetInfoResponse town)
    {
        Home.HasNewNotification = User.User.hasNewNotification;
        Home.HasFriendRequest = town.hasFriendRequest;
        Owner.Timers.ExpEggBirthIntervalSeconds = town.userWorldTree.expEggBirthIntervalSeconds;
        Owner.Eggs.Receive(town.userEggs, town.hatchResults);
        Owner.NotNewMonsterIds.UnionWith(town.userMonsterBooks.Select(page => page.monsterId));
        User.UpdateUserMonsterParties(town.userMonsterParties);
        HomeMonsters.LetOut(Home);

        Home.IsShowEventArena = Master.GetOperationConfigBoolValue("EnableEventArena");
        Home.EventArena = (EventArenaOpening)town.eventArenaOpenFlag;
        Home.EventArenaPeriod = Home.EventArena.Describe(WireTime.Parse(town.eventArenaPeriod));
        if (!FirstPlay.IsAhead) OfferArticle();
    }

    static IEnumerator ReportLaunch()
    {
        if (!Hub.Attribution.IsInitialized)
        {
            ulong userId = User.User.id;
            SaveData.Instance.UserData.UserId = (int)userId;
            yield return SaveData.Instance.Save();
            AnalyticsEvents.SetUserId(userId);
            Hub.Attribution.Initialize(userId);
        }

        Hub.Attribution.LaunchApplication();
    }

    // Every way into the game leads through here, and so does the way back from a call that was refused.
    IEnumerator FetchForOtherScreens()
    {
        yield return Owner.Calls.Send(() => new GetAllUserMonsterApi());
        yield return Owner.Calls.Send(() => new MissionMasterListApi());
        if (User.GetUserMissions().Count == 0) yield return Owner.Calls.Send(() => new MissionAllUserListApi());
        yield return Owner.Calls.Send(() => new MonsterBoxExpansionInfoApi());
        yield return Owner.Calls.Send(() => new GetPvpBattleRankApi());
    }

    static void ShowHeader()
    {
        Hub.UpdateHeader();
        Hub.Header.IsStamina = true;
        Hub.Header.ShowTitle(Texts.Get("MAINMENU_TITLE"), "home");
    }

    void OfferArticle()
    {
        if (Master.GetFunctionArticle(FunctionIdType.MainMenu) is not { } article) return;
        Home.IsShowArticle = true;
        Home.SelectArticle = () => Hub.OpenArticle(article.articleId);
    }

    void Welcome()
    {
        if (Master.GetOperationConfigBoolValue("disable_interactive_tutorial")) lessons = Hub.OnSelectTutorial();
        else Guide?.Welcome();
        FirstPlay.PutBehind();
        AnalyticsEvents.FirstOpenHomeScreen(User.User.name);
    }

    void TakeBonuses(LoginBonusReceiveResponse answer)
    {
        if (answer.receiveLoginBonusList is not [_, ..] received) return;
        bool isWaiting = bonuses.Length > 0;
        bonuses = received;

        // Yesterday's receipt calls today's gift tomorrow's. All of them are in the present box.
        if (receipt is { KeepWaiting: true }) receipt.Close();
        else if (greeting is not null && !isWaiting) Scene.StartCoroutine(ShowLateBonuses());
    }

    void TakeUnfinished(QuestGetRejoinInfoResponse answer)
    {
        if (answer is { isExists: true, quest: { } quest }) Scene.StartCoroutine(OfferRejoin(quest));
    }

    /// <summary>What the day has brought, one window after the other.</summary>
    IEnumerator Greet()
    {
        bool hasNews = News.HasNewNewsContentStrictly();
        Home.HasNewNotification |= hasNews;
        if (lessons is not null) yield return lessons;
        while (bonuses.Length > 0) yield return ShowBonuses();
        if (hasNews && !NewsDialogContext.WasClosedToday) yield return Hub.OpenNewsDialog(hasMore => Home.HasNewNotification = hasMore);
        yield return Guide?.Greeted();
    }

    LoginBonusContext ShowBonuses()
    {
        receipt = Hub.OpenInPlaceOfHeader(new LoginBonusContext(bonuses));
        bonuses = [];
        return receipt;
    }

    // They were refused at first, or a new day has begun. Whoever leaves meanwhile is told when they are back.
    IEnumerator ShowLateBonuses()
    {
        yield return Rest();
        while (bonuses.Length > 0 && !Hub.FadeController.IsCovering) yield return ShowBonuses();
    }

    // Last, because a yes leads into the battle. Late bonuses may still be open when this scene has ended.
    IEnumerator OfferRejoin(QuestModel quest)
    {
        yield return Rest();
        if (receipt is { KeepWaiting: true } lateBonuses) lateBonuses.RegisterEvent(nameof(Context.Close), () => QuestRejoin.Offer(quest));
        else if (Hub.FadeController.IsCovering) GlobalCoroutine.Instance.StartCoroutine(OfferOnNextPage(quest));
        else QuestRejoin.Offer(quest);
    }

    // The player has left before they could be asked. A first visit's tips go first, and the home asks by itself.
    static IEnumerator OfferOnNextPage(QuestModel quest)
    {
        yield return new WaitWhile(() => Hub.FadeController.IsCovering);
        for (int frames = 0; frames < FramesOfRest; frames = IsNothingOpen && !Hub.FadeController.IsCovering ? frames + 1 : 0)
        {
            if (SceneLoader.Current?.SceneType is null or SceneType.MainMenu or SceneType.Title or SceneType.Ingame) yield break;
            yield return null;
        }

        QuestRejoin.Offer(quest);
    }

    /// <summary>Waits until the player has been greeted and does nothing else, unless they leave the home.</summary>
    IEnumerator Rest()
    {
        while (!Home.IsListening || uncovering is { IsDone: false } || greeting is { IsDone: false }) yield return null;
        for (int frames = 0; frames < FramesOfRest && !Hub.FadeController.IsCovering; frames = IsAtRest ? frames + 1 : 0) yield return null;
    }

    // The tree's egg, too, waits for an answer before its show.
    bool IsAtRest => Home is { IsListening: true, IsAwaitingFinds: false } && IsNothingOpen;

    static bool IsNothingOpen => !Hub.HasOpenWindow && !Hub.Header.IsHumberger && !Hub.Connecting.IsActive;
}
