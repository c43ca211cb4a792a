namespace Quillmoor.Screens;

/// <summary>The window in which the player chooses their wishes.</summary>
public sealed partial class GachaSelectMonsterContext : Context
{
    /// <summary>Gets the chosen monsters' ids; those that were not wished for before come last, as they were chosen.</summary>
    public Action<int[]>? Decided;

    readonly List<GachaSelectMonsterContentContext> selectedMonsters;
    readonly int limit;
    readonly Action<int> openDetail;

    public GachaSelectMonsterContext(GachaModel gacha, Action<int> openDetail)
    {
        this.openDetail = openDetail;
        Monsters.AddRange(gacha.wishList.Select(wish => new GachaSelectMonsterContentContext(wish.monsterId)));
        limit = gacha.wishListCount;
        selectedMonsters = [.. Monsters.Where(cell => gacha.userWishList.Any(wish => wish.monsterId == cell.MonsterId))];
        ShowChoice();
    }

    [PropertyName] public partial Collection<GachaSelectMonsterContentContext> Monsters { get; }
    [PropertyName] public partial string ChoiceText { get; set; } = "";

    /// <summary>Draws the eye to the count of wishes, which is full.</summary>
    [ViewEvent] public partial void Refuse();

    [EventMethod]
    void SelectSelectMonster(GachaSelectMonsterContentContext cell)
    {
        if (cell.IsDisabled)
        {
            Refuse();
            return;
        }

        if (!selectedMonsters.Remove(cell)) selectedMonsters.Add(cell);
        ShowChoice();
    }

    [EventMethod] void SelectMonsterDetail(GachaSelectMonsterContentContext cell) => openDetail(cell.MonsterId);
    [EventMethod] void SelectBack() => Close();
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

/// <summary>A monster to choose.</summary>
public sealed partial class GachaSelectMonsterContentContext(int monsterId) : GachaSelectPickUpMonsterContentContext(monsterId)
{
    [PropertyName] public partial bool IsSelected { get; set; }

    /// <summary>All wishes are taken by others.</summary>
    [PropertyName] public partial bool IsDisabled { get; set; }
}
