using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Quillmoor.Server.Tests;

/// <summary>A veteran asks for everything and does a little of everything, with whatever a request can name.</summary>
public sealed class AnswerTests : ServerTest
{
    /// <summary>The fields that only other servers fill, or that such a day leaves empty.</summary>
    const string Silent = """
        ActivePvpBattleSeasonModel: nameJP nameEN bannerSeasonAssetName minMatchingParam maxMatchingParam
        ActivePvpBattleSeasonModel: pvpInitialRateGroupId targetPvpBattleSeasonId
        ChangedUserDataListModel: userEggs
        ConsumedGemsModel: paidIos paidApppay
        EggHatchResultModel: monster isNew
        EventArenaEndBattleResponse: autoQuestPlayFlag hatchResults
        EventArenaEventModel: battleEndBufferForApi battleEndBufferForBatch onlyRaremon rarity allowSameMonster attackType
        EventArenaGetRewardInfoResponse: specialDropList
        EventArenaGetTaskKillInfoResponse: taskKillCount isTaskKilled
        EventArenaSpecialDropModel: pvpBattleEventRankId
        EventArenaStartBattleResponse: userStarEvolutionMonsters
        EvolutionItemRankingListModel: isStarEvolution
        ExchangeExecuteResponse: monsters items
        FriendDeleteResponse: userFriendRequestCount
        FriendRejectResponse: rejectResult userFriendRequestCount users
        FriendSearchResponse: requestLimit
        GachaContentModel: pickUpAssetName
        GachaListResponse: awaitedGachas
        GachaModel: gachaBonusPresentTextJa gachaBonusPresentTextEn userWishList
        GachaProvidingRatioResponse: userWishList
        GacheExecuteResponse: extraGachaContents
        GemModel: paidIosGemCount paidApppayGemCount createdAt updatedAt
        ItemConsumeResponse: userPvpBattleEvents userStarEvolutionMonsters
        LeaderMonsterModel: exp
        LimitedMonsterSupplyDataModel: eggId monsterId suppliedCount supplyLimit alternativeMonsterId
        MonsterEvolutionResponse: isExcludedMonster
        MonsterGrowMonsterResponse: sparedUserMonsterIds
        PickUpGachaContentModel: pickUpAssetName
        PvpBattleEndBattleResponse: hatchResults
        PvpBattleGetTaskKillInfoResponse: taskKillCount isTaskKilled
        PvpBattleShowTopResponse: defenceRate
        PvpBattleStartBattleResponse: userStarEvolutionMonsters
        PvpGetRewardInfoResponse: seasonReward missionReward
        QuestEndQuestResponse: hatchResults autoQuestPlayFlag evolutionItemRankings specialDropProbabilities
        QuestGetRejoinInfoResponse: isExists quest
        QuestStartQuestResponse: systemConfigUser
        TokenMonsterSupplyDataModel: suppliedCount
        TokenUpdateUserTokenMonsterListResponse: userMonsters
        TownGetInfoResponse: changedUserDataList hatchResults autoQuestPlayFlag
        UserBattleMonsterPartyModel: equippedUserStarEvolutionMonsterId1 equippedUserStarEvolutionMonsterId2 userMonsterId5
        UserBattleMonsterPartyModel: equippedUserStarEvolutionMonsterId3 equippedUserStarEvolutionMonsterId4
        UserBattleMonsterPartyModel: equippedUserStarEvolutionMonsterId5
        UserEggModel: userTokenMonsterId
        UserGetWalletAddressListResponse: goingWithAccount
        UserModel: point birthdate isRankUp startRecoveryEnergyAt
        UserMonsterModel: effort
        UserMonsterPartyModel: equippedUserStarEvolutionMonsterId2 equippedUserStarEvolutionMonsterId3
        UserMonsterPartyModel: equippedUserStarEvolutionMonsterId4 equippedUserStarEvolutionMonsterId5
        UserNotificationModel: contentUrl imageUrl
        UserQuestProgressModel: recentWonWaveId rareWaveId
        UserStarModel: limitOverLevel deleteFlag
        UserTokenMonsterModel: status createdType isNew tokenId
        UserTownModel: unique
        UserWorldTreeModel: tokenId lastGaveBirthAt maxGiveBirthEggCount remainingGiveBirthEggCount
        WorldTreeUpdateStatusResponse: hatchResults showBanAlertForAddCount
        """;

    /// <summary>Fields of one row that may have the same value in every answer, such as createdAt and updatedAt.</summary>
    const string Alike = """
        ActivePvpBattleSeasonModel: startAt freeBattleStartAt rankingStartAt
        GachaArticleModel: gachaId articleId
        NewsContentOfNoticeModel: publishAt createdAt updatedAt
        NewsContentOfUpdateModel: publishAt createdAt updatedAt
        UserMonsterModel: bornAt caughtAt
        UserNotificationListResponse: currentPageNum maxPageNum
        UserNotificationModel: createdAt updatedAt
        UserNotificationModel: title titleEN
        UserPresentModel: createdAt updatedAt
        UserPvpBattleWeeklyModel: userId weekId
        UserQuestProgressModel: currentWaveNum status
        UserTokenMonsterModel: activeAt createdAt updatedAt
        """;

    /// <summary>Rows that are sent as the tables have them.</summary>
    static readonly Type[] tableRows =
    [
        typeof(DungeonModel), typeof(EggModel), typeof(EnemyModel), typeof(EnemyParameterAdjustModel), typeof(FunctionArticleModel),
        typeof(GachaArticleModel), typeof(LoginBonusModel), typeof(MissionModel), typeof(MonsterArticleModel), typeof(MonsterModel),
        typeof(QuestModel), typeof(QuestMonsterSpecialDropModel), typeof(QuestSpecialDropModel), typeof(QuestWaveModel), typeof(SkillModel),
    ];

    readonly Dictionary<string, object[]> choices;
    readonly HashSet<Type> heard = [];
    readonly HashSet<FieldInfo> filled = [];
    readonly HashSet<string> told = [];
    int ownRows;
    object? asked;
    readonly ToldFields fields = new();
    readonly SortedSet<string> mistakes = [];

    /// <summary>The player's.</summary>
    LanguageType language = LanguageType.En;

    /// <summary>How many turns a match may last, as the first answer says: in the arena (true) and in ranked matches (false).</summary>
    readonly Dictionary<bool, object?> turnLimits = [];

    public AnswerTests()
    {
        string friendCode = Client.Post<FriendIssueCodeResponse>("/friend/issueCode").friendCode;
        Client.LogIn(Server.Veteran().PrivateKey);
        Player.Give("Gem 9000");
        Player.Give("Gold 900000");
        Player.SetMatchEnergy(0);
        ulong twin = Player.GiveMonster(Player.Monsters[0].monsterId, 1).id;
        var (content, monsters, stars) = (Server.Content, Player.Monsters, Player.Stars);
        var week = Client.Post<PvpBattleShowTopResponse>("/pvpBattle/showTop").activePvpBattleWeeklys![0];
        int[] owned = [.. monsters.Select(monster => monster.monsterId)];
        var quests = content.Quests.Dungeons.SelectMany(dungeon => content.Quests.QuestsOf(dungeon.row.id).Take(2));
        int[] gachas = [.. content.Gachas.Gachas.Select(gacha => gacha.row.id)];
        choices = new()
        {
            ["amount"] = [1],
            ["attackPartyType"] = [MonsterPartyType.PvpAttack1, MonsterPartyType.EventArenaAttack1],
            ["battleType"] = [PvPBattleType.RATE, EventArenaBattleType.RATE],
            ["dungeonId"] = All(content.Quests.Dungeons, dungeon => dungeon.row.id),
            ["evolutionId"] = All(content.Monsters.Evolutions.Where(offer => owned.Contains(offer.beforeMonsterId)), offer => offer.id),
            ["evolutionItemId"] = All(content.Items.EvolutionItems, item => item.id),
            ["exchangeId"] = All(content.Items.Exchanges, offer => offer.row.id),
            ["executeCount"] = [1, 10],
            ["expansionCount"] = [1],
            ["friendCode"] = [friendCode],
            ["friendUserId"] = All(Client.Get<FriendListResponse>("/friend/list").users.Take(2), friend => friend.id),
            ["gachaId"] = All(gachas, id => id),
            ["gachaPriceId"] = All(gachas, id => id),
            ["gachaTicketId"] = All(content.Gachas.Tickets, ticket => ticket.row.id),
            ["hatchedUserEggIds"] = All(Town().userEggs, egg => new[] { (int)egg.id }),
            ["isOwn"] = [false, true],
            ["itemId"] = All(content.Items.Items, item => item.id),
            ["langType"] = [(int)LanguageType.En],
            ["materialUserMonsterIds"] = [Array.Empty<ulong>(), new[] { twin }],
            ["materialUserStarEvolutionMonsterIds"] = All(stars, star => new[] { star.id }),
            ["missionId"] = All(content.Home.Missions, mission => (int)mission.row.id),
            ["missionIds"] = [string.Join(',', content.Home.Missions.Select(mission => mission.row.id))],
            ["monsterId"] = All(owned, id => id),
            ["newsContentId"] =
            [
                .. All(content.Home.News, item => item.newsContentId),
                PrizeArticle.IdOf(Season.Contest, Season.WeeklyContest, Season.RookieContest), PrizeArticle.IdOf(Arena.Contest),
            ],
            ["pageNum"] = [1, 2],
            ["partyType"] = [string.Join(',', Enum.GetValues<MonsterPartyType>().Cast<int>())],
            ["pvpBattleEventId"] = [Player.ArenaStanding.pvpBattleEventId],
            ["pvpBattleSeasonId"] = [week.pvpBattleSeasonId],
            ["questId"] = All(quests, quest => quest.row.id),
            ["requestedUserId"] = All(Client.Get<FriendRequestListResponse>("/friend/requestList").users.Take(2), asker => asker.id),
            ["sortType"] = [SortType.Level],
            ["starEvolutionId"] = All(content.Monsters.StarEvolutions, offer => offer.id),
            ["targetId"] = [0ul, monsters[0].id, monsters[^1].id],
            ["targetUserMonsterId"] = All(monsters, monster => monster.id),
            ["totalHatchedEggCount"] = [Player.User.totalHatchedEggCount + 2],
            ["userFormationId"] = [1ul, 2ul],
            ["userMissionId"] = All(content.Home.Missions, mission => (ulong)mission.row.id),
            ["userMonsterId"] = All(monsters.Take(20), monster => monster.id),
            ["userMonsterPartyId"] = All(Player.Parties.Take(2), party => party.id),
            ["userName"] = ["Rowan", "Zora"],
            ["userPresentIds"] = All(Player.WaitingPresents, present => new[] { (int)present.id }),
            ["userStarEvolutionMonsterId"] = All(stars, star => star.id),
            ["weekId"] = [week.weekId],
        };
    }

    [Fact]
    public void Answers_fill_each_field_tell_each_change_and_say_nothing_impossible()
    {
        var handlers =
            from type in typeof(LocalServer).Assembly.GetTypes()
            where !type.IsDefined(typeof(ForDevelopersAttribute))
            from handler in type.GetMethods()
            let route = handler.GetCustomAttribute<RouteAttribute>()
            where route is GetAttribute or PostAttribute && type.GetConstructors()[0].GetParameters()[0].ParameterType == typeof(Player)
            orderby route is GetAttribute // which often tell of what has been done
            select handler;
        foreach (var handler in handlers) AskAll(handler);

        mistakes.UnionWith(Player.Ask(player =>
            from mission in player.Missions.Running.ToList()
            group player.Missions.ProgressOf(mission).count by mission.Action into counts
            where counts.Sum() == 0
            select $"No mission counts {counts.Key}"));
        mistakes.UnionWith(fields.Contradictions);
        AssertNone(mistakes, "Answers have contradicted the books, each other or good sense");
        AssertNone(
            fields.Twins(filled.Where(field => !tableRows.Contains(field.DeclaringType))).Except(Alike.Split('\n')),
            "These said the same in every answer, so one may be filled with the other's value. If that is meant, list them as Alike");
        var expected = Silent.Split('\n').Select(line => line.Split(": ")).ToLookup(line => line[0], line => line[1].Split(' '));
        var silent =
            from type in heard.Except(tableRows)
            let names = type.GetFields().Where(field => !field.IsStatic && !filled.Contains(field)).Select(field => field.Name)
            let unexpected = string.Join(' ', names.Except(expected[type.Name].SelectMany(known => known)))
            where unexpected != ""
            orderby type.Name
            select $"{type.Name}: {unexpected}";
        AssertNone(silent, "No answer fills these. If that is meant, list them as Silent");

        language = LanguageType.Ja;
        Player.Ask(player =>
        {
            player.Languages.Choose(language);
            return 0;
        });
        foreach (var handler in handlers.Where(handler => handler.IsDefined(typeof(GetAttribute)))) AskAll(handler);
        AssertNone(mistakes, "In Japanese, answers have contradicted the books, each other or good sense");
    }

    static void AssertNone(IEnumerable<string> found, string meaning) =>
        Assert.True(!found.Any(), $"{meaning}:\n{string.Join('\n', found)}");

    void AskAll(MethodInfo handler)
    {
        foreach (object?[] request in handler.GetParameters() is [var parameter] ? Requests(parameter.ParameterType) : [[]])
            Ask(handler, request);
    }

    /// <summary>One for each combination of what its fields may be.</summary>
    IEnumerable<object[]> Requests(Type type)
    {
        IEnumerable<Action<object>> fillings = [_ => { }];
        foreach (var field in type.GetFields())
        {
            object[] values = [.. choices.GetValueOrDefault(field.Name, []).Where(value => value.GetType() == field.FieldType)];
            if (values.Length == 0 && field.FieldType.IsEnum) values = All(Enum.GetValues(field.FieldType).Cast<object>(), value => value);
            if (values.Length == 0) continue;
            fillings = fillings.SelectMany(_ => values, (fill, value) => fill + (request => field.SetValue(request, value)));
        }
        foreach (var fill in fillings)
        {
            object request = Activator.CreateInstance(type)!;
            fill(request);
            yield return [request];
        }
    }

    void Ask(MethodInfo handler, object?[] request)
    {
        object? answer;
        string[] changed = [];
        int? gems = Player.Purse?.Gems;
        try
        {
            answer = Player.Ask(player =>
            {
                var before = Purse(player);
                object group = Activator.CreateInstance(handler.DeclaringType!, player)!;
                object? said = handler.Invoke(group, BindingFlags.DoNotWrapExceptions, null, request, null);
                var rows = player.Changes();
                changed =
                [
                    .. Purse(player).Except(before), .. rows.userMonsters.Select(Describe), .. rows.userItems.Select(Describe),
                    .. rows.userEvolutionItems.Select(Describe), .. rows.userStarEvolutionMonsters.Select(Describe),
                ];
                return said;
            });
        }
        catch (Refusal)
        {
            return;
        }

        told.Clear();
        ownRows = 0;
        asked = request.FirstOrDefault();
        Hear(answer);
        bool asksForOwnPage = request.Any(record => record?.GetType().GetField("pageNum") is not null && IsOwn(record));
        if (asksForOwnPage && ownRows != 1) mistakes.Add($"{handler.DeclaringType!.Name}.{handler.Name} lists the player {ownRows} times");
        foreach (string change in changed.Except(told))
            mistakes.Add($"{handler.DeclaringType!.Name}.{handler.Name} keeps to itself: {change}");
        switch (answer)
        {
            case GacheExecuteResponse { consumedGems: var paid }
                when paid.free + paid.paidAndroid + paid.paidApppay + paid.paidIos != gems - Player.Purse?.Gems:
                mistakes.Add($"A draw tells of another price than the {gems - Player.Purse?.Gems} gems that it has taken");
                break;
            // The next steps of a quest or a match have to name these.
            case QuestStartQuestResponse started:
                choices["result"] = [Seal($"{started.userQuestProgress.id}:1:400:30:0")];
                break;
            case MatchingResponse found:
                choices["targetUserId"] = [found.userId];
                choices["userPvpBattleLogId"] = [found.userPvpBattleLogId];
                choices["result"] = [Seal($"{found.userPvpBattleLogId}:1:400:30")];
                break;
        }
    }

    void Hear(object? part)
    {
        if (part is null or string || part.GetType() is { IsPrimitive: true } or { IsEnum: true }) return;
        if (part is IEnumerable list)
        {
            foreach (object? item in list) Hear(item);
            return;
        }
        heard.Add(part.GetType());
        fields.Hear(part, Player.Writes);
        if (part is UserMonsterModel or UserItemModel or UserEvolutionItemModel or UserStarModel) told.Add(Describe(part));
        if (part is UserModel user) told.Add($"{user.gold} gold");
        if (part is GemModel gems) told.Add($"{gems.GetTotalGemCount()} gems");
        if (IsOwn(part)) ownRows++;
        foreach (var field in part.GetType().GetFields().Where(field => !field.IsStatic))
        {
            object? value = field.GetValue(part);
            if (!IsEmpty(value) && AskedFor(field) is { } wanted && !value!.Equals(wanted))
                mistakes.Add($"{asked!.GetType().Name} asks for {field.Name} {wanted}, and hears of {value} in {part.GetType().Name}");
            bool isOfArena = part.GetType().Name.StartsWith("EventArena", StringComparison.Ordinal);
            if (field.Name == "maxTurn" && !turnLimits.TryAdd(isOfArena, value) && !Equals(turnLimits[isOfArena], value))
                mistakes.Add($"{part.GetType().Name} has a limit of {value} turns, and others of {turnLimits[isOfArena]}");
            if (!IsEmpty(value)) filled.Add(field);
            if (FindMistake(part, field, value) is { } mistake) mistakes.Add($"{part.GetType().Name}.{field.Name} {mistake}: {value}");
            Hear(value);
        }
    }

    /// <summary>What the request says in its field of the same name, such as the questId of the quest that was asked for.</summary>
    object? AskedFor(FieldInfo field) =>
        field.Name.EndsWith("Id", StringComparison.Ordinal)
        && asked?.GetType().GetField(field.Name) is { } named && named.FieldType == field.FieldType
        && named.GetValue(asked) is { } wanted && !IsEmpty(wanted) ? wanted : null;

    static bool IsOwn(object record) => record.GetType().GetField("isOwn")?.GetValue(record) is true;

    internal static bool IsEmpty(object? value) => value switch
    {
        null or "" or ICollection { Count: 0 } => true,
        ValueType number => number.Equals(Activator.CreateInstance(number.GetType())),
        _ => false,
    };

    string? FindMistake(object row, FieldInfo field, object? value)
    {
        string? Counterpart(string ending, string other) => field.Name.EndsWith(ending, StringComparison.Ordinal)
            ? row.GetType().GetField(field.Name[..^ending.Length] + other)?.GetValue(row) as string : null;

        if (value is not string text) return null;
        if (text.Contains("=>")) return "has a tag that names nothing";
        // A table's rows bring both languages along, Japanese under the bare name.
        bool isEnglishField = Regex.IsMatch(field.Name, "(EN|En)$");
        bool mayBeJapanese = Regex.IsMatch(field.Name, "(JP|Jp|Ja)$") || (tableRows.Contains(row.GetType()) && !isEnglishField);
        bool isJapanese = Regex.IsMatch(text, "[ぁ-ヿ一-龯]");
        if (isJapanese && !mayBeJapanese && (language == LanguageType.En || isEnglishField)) return "is Japanese";
        bool isForBoth = row.GetType().GetField(field.Name + "JP") is not null;
        if (language == LanguageType.Ja && !isJapanese && !isEnglishField && !isForBoth && Regex.IsMatch(text, "[a-z] [a-z]+ "))
            return "is English";
        bool isSentence = text.Length > 12 && !char.IsDigit(text[0]);
        if (isSentence && OtherTexts(row, field).Any(other => (string?)other.GetValue(row) == text)) return "says the same as another field";
        if ((Counterpart("EN", "JP") ?? Counterpart("En", "Ja")) is { } japanese)
        {
            if (text == "" != (japanese == "")) return "is in one language only";
            return text == japanese && text.Contains(' ') ? "is English for everybody" : null;
        }
        return (Counterpart("endAt", "startAt") ?? Counterpart("EndAt", "StartAt") ?? Counterpart("closeAt", "openAt")) is { } start
            && WireTime.Parse(text) < WireTime.Parse(start) ? "is before the beginning" : null;
    }

    /// <summary>The row's other texts, but for the same one in a certain language.</summary>
    static IEnumerable<FieldInfo> OtherTexts(object row, FieldInfo field) => row.GetType().GetFields().Where(other =>
        other != field && other.FieldType == typeof(string)
        && !other.Name.StartsWith(field.Name, StringComparison.Ordinal) && !field.Name.StartsWith(other.Name, StringComparison.Ordinal));

    static string[] Purse(Player player) => [$"{player.Profile.gold} gold", $"{player.Profile.gems.GetTotalGemCount()} gems"];

    static string Describe(object row) => row.GetType().Name + WireJson.Write(row);

    static object[] All<T>(IEnumerable<T> rows, Func<T, object> choice) => [.. rows.Select(choice).Distinct()];
}
