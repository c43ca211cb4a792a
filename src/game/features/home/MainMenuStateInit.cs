using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Behind the cover: fetches the player and the town, furnishes the home and greets the player.</summary>
sealed class MainMenuStateInit(MainMenuStateManager owner) : MainMenuState(owner)
{
    protected override void OnEnter(object? argument)
    {
        // Whoever has left the box by the menu isn't on the way back to the parties of ranked matches any more.
        Pvp.SetIsFromPvPPartySelect(false);
        Run(StartUp());
    }

    IEnumerator StartUp()
    {
        var player = new UserGetInfoApi();
        yield return player.SendRequest(TakePlayer);
        if (player.Succeeded) yield return TellLanguage();
        LocalNotificationWrapper.CancelAllDisplayedNotifications();
        Hub.CloseMenu();
        Home.Season = Master.GetOperationConfigIntValue("season");
        Scene.Object.AddView(Home);

        yield return CommonApiDataHelper.Instance.EnsureMasterData();
        if (!CommonApiDataHelper.HasMasterData) yield break; // on the way back to the title

        yield return new TownGetInfoApi().SendRequest(TakeTown);
        if (User.User.id == 0)
        {
            // Neither call has told whose home this is, and eggs would be counted from zero.
            Hub.OpenErrorDialog(new() { text = TextStringManager.GetCommonErrorText(), selectOk = Hub.BackToTitle });
            yield break;
        }

        RenewReminders();
        Home.HideStar = Master.GetOperationConfigBoolValue("HIDE_STAR");
        yield return ReportLaunch();
        yield return FetchForOtherScreens();

        ShowHeader();
        ShowAround();
        bool greets = Guide is not { IsTouring: true };
        var bonuses = new LoginBonusReceiveApi();
        if (greets) yield return bonuses.SendRequest();
        var unfinished = new QuestGetRejoinInfoApi();
        yield return unfinished.SendRequest();

        Owner.Tree.ShowCountdown();
        var greeting = greets ? Scene.StartCoroutine(Greet(bonuses.Answer.receiveLoginBonusList)) : null;
        yield return Hub.FadeController.FadeIn();
        Owner.ChangeState(MainMenuStateType.Main);
        if (unfinished.Answer is { isExists: true, quest: { } quest }) Scene.StartCoroutine(OfferRejoin(quest, after: greeting));
    }

    static void TakePlayer(UserGetInfoResponse answer)
    {
        var saved = SaveData.Instance.UserData;
        saved.UserName = User.User.name;
        saved.MainAddress = User.User.mainWalletAddress;
        Hub.Header.RequiredSecondsForRecovery = answer.playerEnergy.requiredSecondsForRecovery;
    }

    // The language may have been chosen at the title, before the player was known.
    static IEnumerator TellLanguage()
    {
        var player = User.User;
        int chosen = Preferences.GetInt(PlayerLanguage.PreferenceKey, player.langType);
        if (chosen == player.langType) yield break;
        yield return new UserChangeProfileApi { Request = { userName = player.name, langType = chosen } }.SendRequest();
    }

    void TakeTown(TownGetInfoResponse town)
    {
        Home.HasNewNotification = User.User.hasNewNotification;
        Home.HasAchievedMission = User.User.hasAchievedMission;
        Owner.Timers.ExpEggBirthIntervalSeconds = town.userWorldTree.expEggBirthIntervalSeconds;
        Owner.Eggs.Receive(town.userEggs, town.hatchResults);
        Owner.NotNewMonsterIds.UnionWith(town.userMonsterBooks.Select(page => page.monsterId));
        User.UpdateUserMonsterParties(town.userMonsterParties);
        HomeMonsters.LetOut(Home);

        Home.IsShowEventArena = Master.GetOperationConfigBoolValue("EnableEventArena");
        Home.EventArena = (EventArenaOpening)town.eventArenaOpenFlag;
        Home.EventArenaPeriod = Home.EventArena.Describe(WireTime.Parse(town.eventArenaPeriod));
    }

    // They last only as long as the game runs, and speak the language of the time when they were made.
    static void RenewReminders()
    {
        TreeEggReminder.Schedule();
        LocalNotificationWrapper.UpdateStaminaNotification();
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

    static IEnumerator FetchForOtherScreens()
    {
        // Every way into the game leads through here, and so does the way back from a call that was refused.
        yield return new GetAllUserMonsterApi().SendRequest();
        yield return new MissionMasterListApi().SendRequest();
        if (User.GetUserMissions().Count == 0) yield return new MissionAllUserListApi().SendRequest();
        yield return new MonsterBoxExpansionInfoApi().SendRequest();
        yield return new GetPvpBattleRankApi().SendRequest();
    }

    static void ShowHeader()
    {
        Hub.UpdateHeader();
        Hub.Header.IsStamina = true;
        Hub.Header.ShowTitle(Texts.Get("MAINMENU_TITLE"), "home");
    }

    void ShowAround()
    {
        if (FirstPlay.IsAhead) Welcome();
        else OfferArticle();
        Guide?.Arrived();
    }

    void OfferArticle()
    {
        if (Master.GetFunctionArticle((int)FunctionIdType.MainMenu) is not { } article) return;
        Home.IsShowArticle = true;
        Home.SelectArticle = () => Hub.OpenArticle(article.articleId);
    }

    static void Welcome()
    {
        if (Master.GetOperationConfigBoolValue("disable_interactive_tutorial")) Hub.OnSelectTutorial();
        else Guide?.Welcome();
        FirstPlay.PutBehind();
        AnalyticsEvents.FirstOpenHomeScreen(User.User.name);
    }

    /// <summary>What the day has brought, one window after the other.</summary>
    IEnumerator Greet(LoginBonusReceiveResultModel[] bonuses)
    {
        bool hasNews = News.HasNewNewsContentStrictly();
        Home.HasNewNotification |= hasNews;
        if (bonuses.Length > 0) yield return Hub.OpenInPlaceOfHeader(new LoginBonusContext(bonuses));
        if (hasNews && !NewsDialogContext.WasClosedToday) yield return Hub.OpenNewsDialog(hasMore => Home.HasNewNotification = hasMore);
        yield return Guide?.Greeted();
    }

    // Last, because a yes leaves the home.
    static IEnumerator OfferRejoin(QuestModel quest, Coroutine? after)
    {
        if (after is { IsDone: false }) yield return after;
        QuestRejoin.Offer(quest);
    }
}
