namespace Quillmoor.Screens;

/// <summary>The page on which the player picks a leader.</summary>
public sealed partial class FriendLeadMonsterSelectContext(FriendLeadMonsterSelectListContext list) : Context
{
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;

    [PropertyName] public partial FriendLeadMonsterSelectListContext List { get; set; } = list;
}

/// <summary>The monsters in the box, with a tick on the present leader.</summary>
public sealed class FriendLeadMonsterSelectListContext : LocalListContext<MonsterFacts, MonsterBoxListContentContext>
{
    public FriendLeadMonsterSelectListContext(Component host) : base(
        host, new SortMenu(MonsterSortData.All, "LeadMonsterSortType"), new MonsterSource(),
        (monster, sortType) => new(monster, sortType) { IsLocked = monster.IsLock }) =>
        PageShown = () => Cells.ForEach(cell => cell.IsSelected = cell.UserMonsterId == LeaderId);

    /// <summary>Null for a player who has none.</summary>
    public ulong? LeaderId { get; set; }
}
