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
    public FriendLeadMonsterSelectListContext(Component host, ulong? leaderId) : base(
        host, new SortMenu(MonsterSortData.All, "LeadMonsterSortType"), new MonsterSource(),
        (monster, sortType) => new(monster, sortType) { IsSelected = monster.Id == leaderId, IsLocked = monster.IsLock })
    {
    }
}
