namespace Quillmoor.Screens;

/// <summary>Where a damage challenge is fought. The call that started it has left the quest and the party in the caches.</summary>
[Scene(SceneType.DamageChallenge)]
public sealed class DamageChallengeScene : BattleScene<DamageChallengeWaveContext>
{
    public DamageChallengeStateManager? Manager { get; private set; }

    protected override void Begin(DamageChallengeWaveContext hud)
    {
        Manager = new DamageChallengeStateManager(this, hud);
        Manager.Init(DamageChallengeStateType.Briefing);
    }

    protected override void OnDestroy() => Manager?.Battle.Dispose();
}
