namespace Quillmoor.Shell;

/// <summary>Every event that the game reports. The reports find them by these names, misspelt ones included.</summary>
public static class AnalyticsEvents
{
    static AnalyticsClient Client => AnalyticsClient.Instance;

    public static void SetUserId(ulong userId) => Client.SetUserId($"{userId}");
    public static void SetUserPropertyAppsflyerStatus(string property) => Client.SetUserProperty("appsflyer_status", property);
    public static void SetUserPropertyAppsflyerMediaSource(string property) => Client.SetUserProperty("appsflyer_media_source", property);
    public static void SetUserPropertyAppsflyerCampaign(string property) => Client.SetUserProperty("appsflyer_campaign", property);

    // The way in
    public static void Login() => Send("login");
    public static void SelectCreateAccountButton(string accountType) => Send("select_create_account_button", ("account_type", accountType));

    public static void AgreePrivacyPolicyForCreateAccount(string accountType, bool yesNo) =>
        Send("agree_privacy_policy_for_create_account", ("account_type", accountType), Flag("yes_no", yesNo));

    public static void CreateAccount(string accountType, string userName) =>
        Send("create_account", ("account_type", accountType), ("user_name", userName));

    public static void StartStory(StoryGroup storyGroup) => Send("start_story", ("story_group", (int)storyGroup));

    public static void FinishStory(StoryGroup storyGroup, bool skip) =>
        Send("finish_story", ("story_group", (int)storyGroup), Flag("skip", skip));

    public static void FirstOpenHomeScreen(string username) => Send("first_open_home_screen", ("username", username));
    public static void StartTutorial(int type) => Send("start_tutorial", ("type", type));
    public static void FinishTutorial(int type) => Send("finish_tutorial", ("type", type));

    // At home
    public static void PlayerLevelUp(int playerLevel, int playerStamina, int playerStaminaLimit) =>
        Send("player_level_up", ("player_level", playerLevel), ("player_sta", playerStamina), ("player_sta_limit", playerStaminaLimit));

    public static void HatchEgg(long eggId, string eggType) => Send("hatch_egg", ("egg_id", eggId), ("egg_type", eggType));
    public static void UseItem(int itemId) => Send("use_item", ("item_id", itemId));
    public static void SelectMissionType(string missionType) => Send("select_mission_type", ("mission_type", missionType));

    public static void CompleteMission(int missionId, int itemType, int itemCount) =>
        Send("complete_mission", ("mission_id", missionId), ("item_type", itemType), ("item_count", itemCount));

    public static void SelectGameNews() => Send("select_game_news");

    public static void SelectNewsContent(int screen, string newsContentId, bool isNew, int contentType) => Send(
        "select_news_content", ("screen", screen), ("newsContentId", newsContentId), Flag("isNew", isNew), ("contentType", contentType));

    public static void ExecutedGacha(int gachaId, int playType, int freeGem, int paidGem) =>
        Send("executed_gacha", ("gacha_id", gachaId), ("play_type", playType), ("free_gem", freeGem), ("paid_gem", paidGem));

    public static void OpenLegalInfo(int contentType, int screen) =>
        Send("open_legal_info", ("content_type", contentType), ("screen", screen));

    public static void ShowStoreReview(int screen) => Send("show_store_review", ("screen", screen));

    // Quests
    public static void SelectDungeonTab(string dungeonType) => Send("select_dungeon_tab", ("dungeon_type", dungeonType));
    public static void SelectQuest(int questId) => Send("select_quest", ("quest_id", questId));
    public static void RejoinQuest(bool isRejoin) => Send("rejoin_quest", ("rejoin", isRejoin ? "rejoin" : "cancel"));

    public static void FinishQuest(
        int questId, string questResult, IEnumerable<UserMonsterModel?> userMonsters, int totalBP,
        IEnumerable<CommonGameObjectParam>? rewards, int turn) => Send("finish_quest",
    [
        ("quest_id", questId), ("quest_result", questResult), ("total_bp", totalBP),
        .. Numbered("monster", userMonsters.Select(Describe)),
        .. Numbered("reward", (rewards ?? []).Select(Describe)),
        ("turn", turn),
    ]);

    // Monsters and parties
    public static void EditParty(int partyId, int formationId, IEnumerable<int> monsters, bool isAuto) => Send("edit_party",
        [("party_id", partyId), ("formation_id", formationId), .. Numbered("monster_id", monsters), ("is_omakase", isAuto.ToString())]);

    public static void StrengthenFormation(int formationId, bool result, int goldConsumption) => Send("strengthen_formation",
        ("formation_id", formationId), ("formation_result", result ? "success" : "failure"), ("gold_consumption", goldConsumption));

    public static void FuseMonster(
        int monsterId, string fuseResult, int rewardExp, IEnumerable<int> materialMonsterIds) => Send("fuse_monster",
    [
        ("monster_id", monsterId), ("fuse_result", fuseResult), ("reward_exp", rewardExp),
        .. Numbered("material_monster_id", materialMonsterIds),
    ]);

    public static void OpenBook() => Send("open_book");

    public static void SelectBookDetail(int monsterId, int bookId) =>
        Send("select_book_detail", ("monster_id", monsterId), ("book_id", bookId));

    // The arena
    public static void StartPvPBattle(string ownRate, IEnumerable<int> ownPartyBp, string opponentRate, IEnumerable<int> opponentPartyBp) =>
        Send("start_pvp_battle",
        [
            ("own_rate", ownRate), .. Numbered("own_party_bp", ownPartyBp.Select(bp => $"{bp}")),
            ("opponet_rate", opponentRate), .. Numbered("opponent_party_bp", opponentPartyBp.Select(bp => $"{bp}")),
        ]);

    public static void EndPvPBattle(string result, string ownRate) => Send("end_pvp_battle", ("pvp_result", result), ("own_rate", ownRate));
    public static void EndSeasonBattle(string result, int myRate) => Send("end_season_battle", ("my_rate", myRate), ("result", result));

    // The profile and the side menu
    public static void CopyWalletAddress() => Send("copy_wallet_address");
    public static void ViewSercretKey() => Send("view_sercret_key");
    public static void CopySercretKey() => Send("copy_sercret_key");
    public static void UpdateUserName(string username) => Send("update_username", ("username", username));
    public static void OpenWalletSetting() => Send("open_wallet_setting");
    public static void ImportWallet(bool result) => Send("import_wallet", ("result", result ? "success" : "failuer"));
    public static void DeleteAccount(bool yesNo) => Send("delete_account", Flag("yes_no", yesNo));
    public static void OpenContact() => Send("open_contact");
    public static void OpenPrivacyPolicy() => Send("open_privacy_policy");
    public static void ChangeLanguage(LanguageType lang) => Send("change_language", ("language", lang.ToString()));

    static void Send(string name, params EventParameter[] parameters) => Client.LogEvent(name, parameters);

    static EventParameter Flag(string name, bool isSet) => (name, isSet ? 1 : 0);

    static IEnumerable<EventParameter> Numbered<T>(string family, IEnumerable<T> values) where T : notnull =>
        values.Select((value, index) => new EventParameter($"{family}_{index + 1}", value));

    static string Describe(UserMonsterModel? monster) =>
        monster is null ? "0,0,0,0,0" : $"{monster.monsterId},{monster.level},{monster.bp},{monster.skillLevel},{monster.id}";

    static string Describe(CommonGameObjectParam reward) =>
        $"{reward.gameObjectType:D},{reward.gameObjectId},{reward.gameObjectAmount}";
}
