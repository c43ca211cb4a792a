namespace Quillmoor.Screens;

/// <summary>All the player's stars. Its page, filter and search last as long as the scene.</summary>
sealed class StarBoxStateList(StarBoxStateManager owner) : StarBoxState(owner)
{
    StarBoxContext Page => field ??= new(new StarBoxListContext(Host) { SelectCell = OnSelectStar })
    {
        OnSelectBackEvent = () => Hub.GoTo(SceneType.MainMenu),
    };

    protected override void OnEnter(object? argument)
    {
        Hub.Header.Open();
        Page.List.Reload();
        Show(Page);
    }

    protected override void OnRefetched() => Page.List.Reload();

    void OnSelectStar(StarBoxListContentContext cell) => Owner.ChangeState(StarBoxStateType.Detail, cell.Star);
}
