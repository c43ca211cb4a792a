namespace Quillmoor.Screens;

/// <summary>The sort menu of a list: a button for each order, of which its owner offers some.</summary>
public partial class MonsterBoxSortContext : Context
{
    public Action<SortType>? SelectDecide;

    [PropertyName] public partial SortType SortType { get; set; }

    [PropertyName] public partial bool IsActiveId { get; set; }
    [PropertyName] public partial bool IsActiveNew { get; set; }
    [PropertyName] public partial bool IsActiveBp { get; set; }
    [PropertyName] public partial bool IsActiveLevel { get; set; }
    [PropertyName] public partial bool IsActiveName { get; set; }
    [PropertyName] public partial bool IsActiveElement { get; set; }
    [PropertyName] public partial bool IsActiveRarity { get; set; }
    [PropertyName] public partial bool IsActiveHp { get; set; }
    [PropertyName] public partial bool IsActiveAttack { get; set; }
    [PropertyName] public partial bool IsActiveDefense { get; set; }
    [PropertyName] public partial bool IsActiveMagicAttack { get; set; }
    [PropertyName] public partial bool IsActiveMagicDefense { get; set; }
    [PropertyName] public partial bool IsActiveSpeed { get; set; }
    [PropertyName] public partial bool IsActiveRecommend { get; set; }
    [PropertyName] public partial bool IsActiveSameElement { get; set; }

    public void Offer(IReadOnlyCollection<SortType> orders)
    {
        IsActiveId = orders.Contains(SortType.BookId);
        IsActiveNew = orders.Contains(SortType.Get);
        IsActiveBp = orders.Contains(SortType.BP);
        IsActiveLevel = orders.Contains(SortType.Level);
        IsActiveName = orders.Contains(SortType.Name);
        IsActiveElement = orders.Contains(SortType.Element);
        IsActiveRarity = orders.Contains(SortType.Rarity);
        IsActiveHp = orders.Contains(SortType.HP);
        IsActiveAttack = orders.Contains(SortType.Attack);
        IsActiveDefense = orders.Contains(SortType.Defense);
        IsActiveMagicAttack = orders.Contains(SortType.MagicAttack);
        IsActiveMagicDefense = orders.Contains(SortType.MagicDefense);
        IsActiveSpeed = orders.Contains(SortType.Speed);
        IsActiveRecommend = orders.Contains(SortType.Recommend);
        IsActiveSameElement = orders.Contains(SortType.SameElement);
    }

    void Decide(SortType order)
    {
        SortType = order;
        Close();
        SelectDecide.SafeInvoke(order);
    }

    [EventMethod] void SelectId() => Decide(SortType.BookId);
    [EventMethod] void SelectGet() => Decide(SortType.Get);
    [EventMethod] void SelectBP() => Decide(SortType.BP);
    [EventMethod] void SelectLevel() => Decide(SortType.Level);
    [EventMethod] void SelectName() => Decide(SortType.Name);
    [EventMethod] void SelectElement() => Decide(SortType.Element);
    [EventMethod] void SelectRarity() => Decide(SortType.Rarity);
    [EventMethod] void SelectHp() => Decide(SortType.HP);
    [EventMethod] void SelectAttack() => Decide(SortType.Attack);
    [EventMethod] void SelectDefense() => Decide(SortType.Defense);
    [EventMethod] void SelectMagicAttack() => Decide(SortType.MagicAttack);
    [EventMethod] void SelectMagicDefense() => Decide(SortType.MagicDefense);
    [EventMethod] void SelectSpeed() => Decide(SortType.Speed);
    [EventMethod] void SelectRecommend() => Decide(SortType.Recommend);
    [EventMethod] void SelectSameElement() => Decide(SortType.SameElement);

    [EventMethod] void SelectBack() => Close();
}
