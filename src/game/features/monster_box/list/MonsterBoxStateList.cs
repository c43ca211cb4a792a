using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>All the monsters in the box. Its page, order, filter and search last as long as the scene.</summary>
sealed class MonsterBoxStateList(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    MonsterBoxContext Page => field ??= new(
        new MonsterBoxListContext(Host) { SelectCell = OnSelectMonster, HoldCell = OnSelectMonster, ControlHeader = true })
    {
        OnSelectExpansionEvent = () => Hub.OpenMonsterBoxExpansionDialog(Page.ShowCapacity),
        OnSelectBackEvent = () => WayBack.From(Owner.FromSceneType),
    };

    // Whoever has evolved may stand on another page now.
    bool opensAtSelected;

    /// <summary>After a look at the helpers, or an evolution, the player goes on with the same monster.</summary>
    bool IsStillBusyWithOne =>
        Owner.PrevState is MonsterBoxStateType.Grow or MonsterBoxStateType.EvolutionResult && User.HasInBox(Owner.Selected.id);

    protected override void OnEnter(object? argument)
    {
        MonsterBox.SetKeepShowDetail(false);
        opensAtSelected |= Owner.PrevState == MonsterBoxStateType.EvolutionResult;
        if (IsStillBusyWithOne) OpenPageOf(Owner.Selected);
        else ShowList();
    }

    protected override void OnRefetched()
    {
        Page.ShowCapacity();
        Page.List.Reload();
    }

    void ShowList()
    {
        Hub.Header.Open();
        Page.ShowCapacity();

        bool hasOnlyLooked = !Owner.ShouldUpdateList && Owner.PrevState == MonsterBoxStateType.Detail;

        // Whoever was searched for may just have become a star.
        if (Owner.PrevState == MonsterBoxStateType.StarEvolutionResult) Page.List.FilteredName = "";

        if (opensAtSelected && User.HasInBox(Owner.Selected.id)) Page.List.ShowPageOf(Owner.Selected);
        else if (!Page.List.IsUpToDate) Page.List.Load();
        else if (!hasOnlyLooked) Page.List.Reload();
        else Page.List.UpdateCells();

        opensAtSelected = false;
        Owner.ShouldUpdateList = false;
        Show(Page);
    }

    void OnSelectMonster(MonsterBoxListContentContext cell) => OpenPageOf(cell.UserMonster);

    void OpenPageOf(UserMonsterModel monster)
    {
        monster.isNew = false;
        Owner.ChangeState(MonsterBoxStateType.Detail, monster);
    }
}
