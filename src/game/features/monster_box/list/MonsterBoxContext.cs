namespace Quillmoor.Screens;

/// <summary>The first page of the monster box: the list, and how much room is left.</summary>
public sealed partial class MonsterBoxContext(MonsterBoxListContext list) : Context
{
    [EventMethod("SelectBack")] public Action? OnSelectBackEvent;
    [EventMethod("SelectExpansion")] public Action? OnSelectExpansionEvent;

    [PropertyName] public partial MonsterBoxListContext List { get; set; } = list;
    [PropertyName] public partial string MonsterBoxCapacityText { get; set; } = "";
    [PropertyName] public partial bool IsFull { get; set; }

    public void ShowCapacity()
    {
        MonsterBoxCapacityText = Caches.User.MonsterBoxUse;
        IsFull = Caches.User.IsMonsterBoxFull;
    }
}
