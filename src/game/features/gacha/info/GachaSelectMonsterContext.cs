namespace Quillmoor.Screens;

/// <summary>The monsters that can be wished for, each a tap away from its details.</summary>
public partial class GachaSelectPickUpListContext : Context
{
    public GachaSelectPickUpListContext(GachaModel gacha) =>
        Monsters.AddRange(gacha.wishList.Select(wish => new GachaSelectMonsterContentContext(wish.monsterId)));

    [PropertyName] public partial Collection<GachaSelectMonsterContentContext> Monsters { get; }

    static void OpenPickUpMonsterDetail(int monsterId) =>
        Hub.OverContentParent.OpenWindow(MakePickUpMonsterContext(monsterId), "GachaSelectPickUpMonsterDetail");

    static PickUpContentContext MakePickUpMonsterContext(int monsterId) => new(GachaPrizeContext.OneMonster(monsterId));

    [EventMethod] void SelectMonsterDetail(GachaSelectMonsterContentContext cell) => OpenPickUpMonsterDetail(cell.MonsterId);
    [EventMethod] void SelectBack() => Close();
}

/// <summary>The same monsters, to choose the wishes from.</summary>
public sealed partial class GachaSelectMonsterContext : GachaSelectPickUpListContext
{
    /// <summary>Gets the chosen monsters' ids, in the order in which they were chosen.</summary>
    public Action<int[]>? Decided;

    readonly List<GachaSelectMonsterContentContext> selectedMonsters;
    readonly int limit;

    public GachaSelectMonsterContext(GachaModel gacha) : base(gacha)
    {
        limit = gacha.wishListCount;
        selectedMonsters = [.. Monsters.Where(cell => gacha.userWishList.Any(wish => wish.monsterId == cell.MonsterId))];
        ShowChoice();
    }

    [PropertyName] public partial string ChoiceText { get; set; } = "";

    [EventMethod]
    void SelectSelectMonster(GachaSelectMonsterContentContext cell)
    {
        if (cell.IsDisabled) return;
        if (!selectedMonsters.Remove(cell)) selectedMonsters.Add(cell);
        ShowChoice();
    }

    [EventMethod] void SelectDecide() => Decided.SafeInvoke([.. selectedMonsters.Select(cell => cell.MonsterId)]);

    void ShowChoice()
    {
        ChoiceText = Texts.Format(GachaTexts.WishCount, selectedMonsters.Count, limit, limit);
        foreach (var cell in Monsters)
        {
            cell.IsSelected = selectedMonsters.Contains(cell);
            cell.IsDisabled = !cell.IsSelected && selectedMonsters.Count >= limit;
        }
    }
}

/// <summary>One monster that can be wished for.</summary>
public sealed partial class GachaSelectMonsterContentContext(int monsterId) : GachaPrizeContext(OneMonster(monsterId))
{
    public int MonsterId { get; } = monsterId;

    [PropertyName] public partial bool IsSelected { get; set; }

    /// <summary>All wishes are taken by others.</summary>
    [PropertyName] public partial bool IsDisabled { get; set; }
}
