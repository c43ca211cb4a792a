using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

// What the lobby's buttons do.
sealed partial class PvPMainMenuStateMain
{
    void ListenToNavigation()
    {
        Page.SelectHome = OnSelectHome;
        Page.SelectParty = OnSelectParty;
        Page.SelectFormation = () => LeaveFor(SceneType.Formation);
        Page.SelectMonsterBox = () => LeaveFor(SceneType.MonsterBox);
        Page.SelectDictionaryEvent = () => LeaveFor(SceneType.Dictionary);
        Page.SelectMissionEvent = () => LeaveFor(SceneType.Mission);
        Page.SelectNotificationEvent = () => LeaveFor(SceneType.Notification);
        Page.SelectEventArenaEvent = () => Hub.GoTo(SceneType.EventArenaTop);

        Page.SelectRanking = Owner.PvPMainMenuRankingContext.Open;
        Page.SelectBattleLog = Owner.PvpMainMenuBattleLogContext.Open;
        Page.SelectFriend = Owner.PvpMainMenuFriendContext.Open;
        Page.SelectReward = Rewards.Open;
        Rewards.SelectMission = Page.SelectMissionEvent;
        Owner.PvpMainMenuFriendContext.SelectFriendSearch = () => Hub.GoTo(SceneType.Friend, FriendInitType.FromPvp);

        Page.SelectBeginnerEvent = () => PvpTips.Open();
        if (Master.GetFunctionArticle(FunctionIdType.PvpMainMenu) is not { } article) return;
        Page.IsShowArticle = true;
        Page.SelectArticle = () => Hub.OpenArticle(article.articleId);
    }

    void ListenToBattles()
    {
        Page.SelectEventBattle = OnSelectEventBattle;
        Page.SelectDisableEventBattle = OnSelectDisableEventBattle;
        Page.SelectFreeBattle = () => SetOut(PvPBattleType.FREE);
        Page.SelectFreeBattleEmptyEnergy = OnSelectFreeBattleEmptyEnergy;
        Page.SelectFreeBattleDisable = () => Tell(PvpTexts.FreeBattlesClosed);
        Owner.PvpMainMenuFriendContext.SelectBattle = friend =>
        {
            Pvp.SetTargetUserId(friend.UserId);
            SetOut(PvPBattleType.FRIEND);
        };
    }

    void OnSelectEventBattle()
    {
        if (Page.IsEmptyBattleEnergy) OnSelectFreeBattleEmptyEnergy();
        else SetOut(PvPBattleType.RATE);
    }

    void OnSelectDisableEventBattle()
    {
        if (season?.Row is not { type: PvPBattleSeasonType.EVENT } running) return;
        if (running.IsDurationRateBattle()) Tell(PvpTexts.ComeBackTomorrow);
        else Hub.OpenCommonDialog(new() { text = Texts.Get(PartyTexts.BattlesClosed) + "\n" + PvPMainMenuRankingContext.Announce(running) });
    }

    void OnSelectFreeBattleEmptyEnergy() => new EnergyItemBox(ArenaPotionType.Season) { UnlessOver = UnlessAllClosed }.Offer();

    void UnlessAllClosed(Action goOn)
    {
        if (Page.IsAnyBattleOpen) goOn();
        else Hub.OpenCommonDialog(new() { text = Texts.Get(PartyTexts.BattlesClosed) });
    }

    static void OnSelectHome() => Hub.GoTo(SceneType.MainMenu);

    static void OnSelectParty()
    {
        Pvp.SetIsToPvpMatching(false);
        Hub.FadeController.FadeOut(completeCallback: OpenParties);
    }

    static void SetOut(PvPBattleType battle)
    {
        Pvp.SetIsToPvpMatching(true);
        Pvp.SetPvpBattleType(battle);
        VersusParties.Pvp.ForgetDefense(PvpPartySelectContext.TypePreference);
        OpenParties();
    }

    static void OpenParties() => Hub.SceneLoader.AddScene(SceneType.Party, SceneType.PvPMainMenu);

    /// <summary>Goes to a scene whose back button leads here again.</summary>
    static void LeaveFor(SceneType scene) => Hub.GoTo(scene, SceneType.PvPMainMenu);

    static void Tell([TextKey] string key) => Hub.OpenCommonDialog(new() { text = Texts.Get(key) });
}
