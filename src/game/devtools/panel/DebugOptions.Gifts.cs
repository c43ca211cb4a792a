/*
 * Sends the debug requests that add items, tickets, gems, gold, monsters and stars to the account.
 * The panel's controls write the properties; a button method copies their current values into a
 * request and runs it as a coroutine, mostly through Start. Where a success callback is passed, it
 * reports the outcome, and for gems and gold it also brings the header up to date. The id
 * properties with a setter of their own look the row up in the master data and show its name as
 * soon as they change.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

// The options that give something to the account.
public sealed partial class DebugOptions
{
    const int LargestId = 9999;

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
            // The amount comes from the request that was sent, not from GemAmount, which may have
            // changed while the call was under way: if 100 were sent and the control then set to
            // 500, 100 would still be added. The header's total is worked out from the user's gem
            // record, so that record has to be raised first.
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
            // Unlike gems, gold is added straight to the header's figure; the cached user is not
            // touched here.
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
            // The value is kept even if no item has this id. ShowName then gets null and stays
            // silent, so the panel goes on showing its earlier text.
            field = value;
            ShowName(Master.GetItem(value)?.GetName(), value);
        }
    }

    [Option("Item", "Amount", 1)] public int ItemAmount { get; set; }

    [Option("Item", "アイテム取得実行", 2)]
    public void GetItem() =>
        Start(new DebugAddItemApi { Request = { itemId = ItemId, amount = ItemAmount } }.SendRequest(_ => Report("アイテムを追加しました")));

    /// <summary>
    /// Min and Max bind the panel's control, which clamps before it writes; the setter itself
    /// checks nothing. The initial 1 goes straight into the backing field, so creating the options
    /// looks up no name.
    /// </summary>
    [Option("AddMonster", "MonsterId", 0, Min = 1, Max = LargestId)]
    public int MonsterId
    {
        get;
        set
        {
            field = value;
            ShowName(Master.GetMonster(value)?.GetName(), value);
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
        // Every name contains the empty string, so without this return an empty search would list
        // the whole table.
        if (SearchMonsterName == "") return;
        // The query runs only when Join walks it below. Ordinal comparison makes the search
        // sensitive to case.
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
            ShowName(Master.GetStar(value)?.GetName(), value);
        }
    } = 1;

    [Option("AddMonster", "スター追加", 8)] public void AddStar() => GlobalCoroutine.Run(AddStarAndItsMonster());

    static void ShowName(string? name, int id)
    {
        if (name is not null) Hub.AddDebugText($"{name} : {id}");
    }

    /// <summary>
    /// Sends one request per monster without waiting for its answer, so several can be under way at
    /// once. The loop reads MonsterAmount anew on each round, so raising it prolongs a run.
    /// </summary>
    IEnumerator AddRandomMonsters()
    {
        // A run ends early if its amount is lowered.
        for (int added = 0; added < MonsterAmount; added++)
        {
            // The callback runs later, when the loop variable, shared by all rounds, may have
            // moved on. This copy belongs to one round and keeps the right number for the log.
            int number = added + 1;
            // Before the title has fetched the tables, there are none.
            if (Master.Monsters.FindAll(monster => monster.bookId != 0) is not [_, ..] inTheBook) yield break;
            int id = inTheBook.RandamElement().id;
            int level = Chance.Rules.Range(1, 90);
            Start(new DebugAddMonsterApi { Request = { monsterId = id, level = level, amount = 1 } }.SendRequest(
                _ => Log.Warning($"({number}/{MonsterAmount}) モンスターを追加しました ID:{id} Level: {level}")));
            // The quotient spreads the requests out: a draw of 100 waits 2 seconds, a draw of 400
            // half a second.
            yield return new WaitForSeconds(200f / Chance.Rules.Range(100, 500));
        }
    }

    /// <summary>
    /// The two requests run strictly in turn. The user's monsters are fetched again only after the
    /// star request has ended, since a list asked for earlier could lack what that request added.
    /// </summary>
    IEnumerator AddStarAndItsMonster()
    {
        yield return new DebugAddStarApi { Request = { starEvolutionMonsterId = StarId } }.SendRequest();
        yield return new GetAllUserMonsterApi { Request = { userId = User.User.id } }.SendRequest();
    }
}
