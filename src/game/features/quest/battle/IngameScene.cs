namespace Quillmoor.Screens;

/// <summary>Where a quest is fought. The call that started or rejoined it has left the quest and the party in the caches.</summary>
[Scene(SceneType.Ingame)]
public sealed class IngameScene : BattleScene<IngameWaveContext>
{
    public IngameStateManager? Manager { get; private set; }

    protected override void Begin(IngameWaveContext hud)
    {
        Manager = new IngameStateManager(this, hud);
        Manager.Init(IngameStateType.Briefing);
    }

    protected override void OnDestroy() => Manager?.Dispose();
}
