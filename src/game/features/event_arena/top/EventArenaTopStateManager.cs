namespace Quillmoor.Screens;

enum EventArenaTopType { Init, Main }

/// <summary>The two states of the arena's page, and its menu.</summary>
sealed class EventArenaTopStateManager(SceneBase scene) : StateManager<EventArenaTopStateManager, EventArenaTopType>(scene)
{
    public EventArenaTopMenuContext EventArenaTopMenuContext { get; } = new();

    public static void ShowTitle() => Hub.Header.ShowTitle(Texts.Get("EVENT_ARENA_TITLE"), "eventarena");

    protected override void Create()
    {
        Register(EventArenaTopType.Init, new EventArenaTopStateInit(this));
        Register(EventArenaTopType.Main, new EventArenaTopStateMain(this));
    }
}

/// <summary>Puts up the header and the menu, which stays covered until the event has come.</summary>
sealed class EventArenaTopStateInit(EventArenaTopStateManager owner) : StateBase<EventArenaTopStateManager>(owner)
{
    protected override void OnEnter(object? argument)
    {
        Hub.UpdateHeader();
        EventArenaTopStateManager.ShowTitle();
        Hub.CloseMenu();
        Scene.Object.AddView(Owner.EventArenaTopMenuContext);
        Owner.ChangeState(EventArenaTopType.Main);
    }
}
