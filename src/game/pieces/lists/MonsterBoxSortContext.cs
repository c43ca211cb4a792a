namespace Quillmoor.Screens;

/// <summary>The sort menu of a list: a button for each order, of which its owner offers some.</summary>
public partial class MonsterBoxSortContext : Context
{
    const string Others = " Level Name Element Rarity Hp=HP Attack Defense MagicAttack MagicDefense Speed Recommend SameElement";

    public Action<SortType>? SelectDecide;

    [PropertyName] public partial SortType SortType { get; set; }

    [PropertyName("IsActive*", Each = "Id=BookId New=Get Bp=BP" + Others)]
    public partial IReadOnlyCollection<SortType> Offered { get; set; }

    [EventMethod("Select*", Each = "Id=BookId Get BP" + Others)]
    void Decide(SortType order)
    {
        SortType = order;
        Close();
        SelectDecide.SafeInvoke(order);
    }

    [EventMethod] void SelectBack() => Close();
}
