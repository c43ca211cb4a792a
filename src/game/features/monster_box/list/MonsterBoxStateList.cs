using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>All the monsters in the box. Its page, order, filter and search last as long as the scene.</summary>
sealed class MonsterBoxStateList(MonsterBoxStateManager owner) : MonsterBoxState(owner)
{
    MonsterBoxContext Page => field ??= new(new MonsterBoxListContext(Host) { SelectCell = OnSelectMonster, ControlHeader = true })
    {
        OnSelectExpansionEvent = () => Hub.OpenMonsterBoxExpansionDialog(Page.ShowCapacity),
        OnSelectBackEvent = () => WayBack.From(Owner.FromSceneType),
    };

    protected override void OnEnter(object? argument)
    {
        Hub.Header.Open();
        Page.ShowCapacity();

        bool hasOnlyLooked = !Owner.ShouldUpdateList && Owner.PrevState is MonsterBoxStateType.Detail or MonsterBoxStateType.Grow;

        // Whoever was searched for may just have become a star.
        if (Owner.PrevState == MonsterBoxStateType.StarEvolutionResult) Page.List.FilteredName = "";

        if (Owner.PrevState == MonsterBoxStateType.EvolutionResult) Page.List.ShowPageOf(Owner.Selected);
        else if (!Page.List.IsUpToDate) Page.List.Load();
        else if (!hasOnlyLooked) Page.List.Reload();
        else Page.List.UpdateCells();

        Owner.ShouldUpdateList = false;
        MonsterBox.SetKeepShowDetail(false);
        Show(Page);
    }

    protected override void OnRefetched()
    {
        Page.ShowCapacity();
        Page.List.Reload();
    }

    void OnSelectMonster(MonsterBoxListContentContext cell)
    {
        cell.UserMonster.isNew = false;
        Owner.ChangeState(MonsterBoxStateType.Detail, cell.UserMonster);
    }
}
