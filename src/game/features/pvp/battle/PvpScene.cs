namespace Quillmoor.Screens;

/// <summary>Where a ranked, free or friendly match is fought. The matching has left the opponent and the choices in the caches.</summary>
[Scene(SceneType.Pvp)]
public sealed class PvpScene : BattleScene<PvpMenuContext>
{
    public PvpStateManager? Manager { get; private set; }

    protected override void Begin(PvpMenuContext hud)
    {
        Manager = new PvpStateManager(this, hud);
        Manager.Init(PvpStateType.Init);
    }

    public override IEnumerator OnSceneExit() =>
        Manager is { CurrentState: PvpStateBattle, Battle: var battle }
            ? battle.SettleOnLeaving(PvpMatching.End)
            : base.OnSceneExit();

    protected override void OnDestroy() => Manager?.Battle.Dispose();
}
