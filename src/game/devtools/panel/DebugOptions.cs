using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The debug panel's first tab: what a developer can give to the account, reset or tune. Nothing of it is saved.</summary>
/// <remarks>Apart from <see cref="EvolutionItemIsRanking"/>, the switches only keep their value: no part of the game reads them.</remarks>
public sealed class DebugOptions : OptionContainer
{
    const int LargestId = 9999;
    const int FieldsOfATipVersion = 3;

    public static DebugOptions Current => Stage.Get<DebugOptions>();

    [Option("DebugCommand", "ArticleId")] public int ArticleId { get; set; } = 269546;

    [Option("DebugCommand", "攻略記事を開く")]
    public void OpenWebView()
    {
        if (ArticleId != 0) Hub.OpenArticle(ArticleId);
    }

    [Option("DebugCommand", "ストアレビュー期間無視")] public bool IgnoreLastStoreReviewTime { get; set; }
    [Option("DebugCommand", "バトルログ送信フラグ")] public bool SendBattleLogFlag { get; set; }

    [Option("Egg", "卵を即時回復")] public bool IgnoreEggCastTime { get; set; }
    [Option("Egg", "卵割った時のエフェクトを非表示にする")] public bool IgnoreEggEffect { get; set; }

    [Option("EvolutionItem", "Item ID", 0)] public int EvolutionItemID { get; set; }
    [Option("EvolutionItem", "Amount", 1)] public int EvolutionItemAmount { get; set; }
    [Option("EvolutionItem", "IsRanking", 2)] public bool EvolutionItemIsRanking { get; set; }

    [Option("EvolutionItem", "アイテム取得実行", 3)]
    public void GetEvolutionItem() => Start(new DebugAddEvolutionItemApi
    {
        Request = { evolutionItemId = EvolutionItemID, amount = EvolutionItemAmount, isRanking = EvolutionItemIsRanking },
    }.SendRequest());

    [Option("GachaTicketItem", "GachaTicketItem ID", 0)] public int GachaTicketItemID { get; set; }
    [Option("GachaTicketItem", "Amount", 1)] public int GachaTicketItemAmount { get; set; }

    [Option("GachaTicketItem", "アイテム取得実行", 2)]
    public void GetGachaTicketItemItem() => Start(new DebugAddGachaTicketItemApi
    {
        Request = { gachaTicketItemId = GachaTicketItemID, amount = GachaTicketItemAmount },
    }.SendRequest());

    [Option("Gem", "Amount", 0)] public int GemAmount { get; set; }

    [Option("Gem", "ジェム取得実行", 1)]
    public void GetGem()
    {
        var call = new DebugAddGemApi { Request = { amount = GemAmount } };
        Start(call.SendRequest(_ =>
        {
            User.User.gem.freeGemCount += call.Request.amount;
            Hub.Header.Gem = User.User.gem.GetTotalGemCount();
            Report("ジェムを追加しました");
        }));
    }

    [Option("Gold", "Amount", 0)] public int GoldAmount { get; set; }

    [Option("Gold", "ゴールド取得実行", 1)]
    public void GetGold()
    {
        var call = new DebugAddGoldApi { Request = { amount = GoldAmount } };
        Start(call.SendRequest(_ =>
        {
            Hub.Header.Gold += call.Request.amount;
            Report("ゴールドを追加しました");
        }));
    }

    [Option("Item", "Item ID", 0)]
    public int ItemId
    {
        get;
        set
        {
            field = value;
            Introduce(Master.GetItem(value)?.GetName(), value);
        }
    }

    [Option("Item", "Amount", 1)] public int ItemAmount { get; set; }

    [Option("Item", "アイテム取得実行", 2)]
    public void GetItem() =>
        Start(new DebugAddItemApi { Request = { itemId = ItemId, amount = ItemAmount } }.SendRequest(_ => Report("アイテムを追加しました")));

    [Option("AddMonster", "MonsterId", 0, Min = 1, Max = LargestId)]
    public int MonsterId
    {
        get;
        set
        {
            field = value;
            Introduce(Master.GetMonster(value)?.GetName(), value);
        }
    } = 1;

    [Option("AddMonster", "Level", 1)] public int MonsterLevel { get; set; } = 1;
    [Option("AddMonster", "Amount", 2)] public int MonsterAmount { get; set; } = 1;

    [Option("AddMonster", "モンスター追加実行", 3)]
    public void ExecuteAddMonster() => Start(
        new DebugAddMonsterApi { Request = { monsterId = MonsterId, level = MonsterLevel, amount = MonsterAmount } }
            .SendRequest(_ => Report("モンスターを追加しました")));

    [Option("AddMonster", "ランダムモンスター追加", 4)] public void ExecuteRandomAddMonster() => Start(AddRandomMonsters());

    [Option("AddMonster", "モンスター名", 5)] public string SearchMonsterName { get; set; } = "";

    [Option("AddMonster", "モンスター検索", 6)]
    public void SearchMonster()
    {
        if (SearchMonsterName == "") return;
        var found = Master.Monsters.Where(monster => monster.GetName().Contains(SearchMonsterName, StringComparison.Ordinal));
        Hub.AddDebugText(string.Join('\n', found.Select(monster => $"{monster.GetName()} : {monster.id}")));
    }

    [Option("AddMonster", "StarId", 7, Min = 1, Max = LargestId)]
    public int StarId
    {
        get;
        set
        {
            field = value;
            Introduce(Master.GetStar(value)?.GetName(), value);
        }
    } = 1;

    [Option("AddMonster", "スター追加", 8)] public void AddStar() => GlobalCoroutine.Run(AddStarAndItsMonster());

    [Option("MonsterUI", "スライムを左右反転用ダミー画像に切り替える", 1)] public bool ShowDummyMirrorMonsterOnSlime { get; set; }

    [Option("PartyEdit D&D", "長押しとみなすフレーム数", 0)] public int LongPressFrameCount { get; set; }

    [Option("PartyEdit D&D", "フレーム数をセット", 1)]
    public void SetDebugFrameCountForLongPress() => DragAndDropContent.SetDebugFrameCountForLongPress(LongPressFrameCount);

    [Option("PartyEdit D&D", "ドラッグしたとみなす距離px", 2)] public int DragThreshold { get; set; }

    [Option("PartyEdit D&D", "ドラッグ判定距離をセット", 3)]
    public void SetDebugDragThreshold() => DragAndDropContent.SetDebugDragThreshold(DragThreshold);

    [Option("Pvp", "Reecover Pvp Energy", 0)]
    public void RecoverPvpEnergy() => Start(new DebugRecoverPvpEnergyApi().SendRequest(_ => Report("PVPのスタミナを回復しました")));

    [Option("Pvp", "Enable Debug Matching", 1)] public bool SelectPvpMatching { get; set; }
    [Option("Pvp", sort: 2)] public int PvpMatchingUserId { get; set; }
    [Option("Pvp", "モンスター詳細表示", 3)] public bool IsMonsterDetailView { get; set; }

    [Option("Quest", "初回クリア時Tipsをリセット", 2)]
    public void ResetFirstTips() => Forget(Master.GetOperationConfigString("quest_clear_tutorial_version_info")
        .Split(',')
        .Chunk(FieldsOfATipVersion)
        .Select(version => $"QuestTutorial-{version[0]}"));

    [Option("Quest", "初回イベントTipsをリセット", 3)] public void ResetEventFirstTips() => Forget([EventTips.SeenKey]);
    [Option("Quest", "Show FPS", 4)] public bool ShowFPS { get; set; } = true;

    [Option("Quest", "ウェーブ間待ち時間(秒)", 5, Step = 0.1)]
    public double WaveWaitTime
    {
        get => Hub.GetWaveWaitTime();
        set => Hub.SetWaveWaitTime(value);
    }

    [Option("User", "Reecover Energy")]
    public void RecoverEnergy() => Start(new DebugRecoverEnergyApi().SendRequest(_ => Report("スタミナを回復しました")));

    [Option("User", "Unlock Quests")]
    public void UnlockQuests() => Start(new DebugUnlockQuestsApi().SendRequest(_ => Report("クエストを開放しました")));

    [Option("User", "イベントクエスト時間無視")] public bool IgnoreQuestTime { get; set; }
    [Option("User", "パスワードTipsをリセット")] public void ResetPasswordTips() => Forget([TipPages.Password.SeenKey]);

    public static void OnStartup() => DebugPanelContext.Current.AddOptionContainer(Stage.Provide(new DebugOptions()));

    static void Start(IEnumerator routine) => GlobalCoroutine.Instance.StartCoroutine(routine);

    static void Introduce(string? name, int id)
    {
        if (name is not null) Hub.AddDebugText($"{name} : {id}");
    }

    static void Report(string success)
    {
        Log.Info(success);
        Hub.AddDebugText(success);
    }

    static void Forget(IEnumerable<string> preferences)
    {
        foreach (string key in preferences) Preferences.DeleteKey(key);
        Preferences.Save();
    }

    IEnumerator AddRandomMonsters()
    {
        for (int pass = 0; pass < MonsterAmount; pass++)
        {
            // Before the title has fetched the tables, there are none.
            if (Master.Monsters.FindAll(monster => monster.bookId != 0) is not [_, ..] inTheBook) yield break;
            int id = inTheBook.RandamElement().id;
            int level = Chance.Rules.Range(1, 90);
            Start(new DebugAddMonsterApi { Request = { monsterId = id, level = level, amount = 1 } }.SendRequest(
                _ => Log.Warning($"({pass + 1}/{MonsterAmount}) モンスターを追加しました ID:{id} Level: {level}")));
            yield return new WaitForSeconds(200f / Chance.Rules.Range(100, 500));
        }
    }

    IEnumerator AddStarAndItsMonster()
    {
        yield return new DebugAddStarApi { Request = { starEvolutionMonsterId = StarId } }.SendRequest();
        yield return new GetAllUserMonsterApi { Request = { userId = User.User.id } }.SendRequest();
    }
}
