namespace Quillmoor.Screens;

/// <summary>Where an arena battle is fought, or a whole run of them. The matching has left the opponent in the caches.</summary>
[Scene(SceneType.EventArena)]
public sealed class EventArenaScene : BattleScene<EventArenaMenuContext>
{
    public EventArenaStateManager? Manager { get; private set; }

    protected override void Begin(EventArenaMenuContext hud)
    {
        Manager = new EventArenaStateManager(this, hud);
        Manager.Init(EventArenaStateType.Init);
    }

    public override IEnumerator OnSceneExit() =>
        Manager is { CurrentState: EventArenaStateBattle, Battle: var battle }
            ? battle.SettleOnLeaving(EventArenaMatching.End)
            : base.OnSceneExit();

    protected override void OnDestroy() => Manager?.Battle.Dispose();
}
