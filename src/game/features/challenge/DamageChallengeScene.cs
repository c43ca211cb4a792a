namespace Quillmoor.Screens;

/// <summary>Where a damage challenge is fought. The call that started it has left the quest and the party in the caches.</summary>
[Scene(SceneType.DamageChallenge)]
public sealed class DamageChallengeScene : SceneBase
{
    public DamageChallengeStateManager? Manager { get; private set; }

    public override IEnumerator OnSceneEnter(object? argument)
    {
        var hud = new DamageChallengeWaveContext();
        Object.AddView(hud);

        // The view hands over its places when it starts.
        yield return null;
        Manager = new DamageChallengeStateManager(this, hud);
        Manager.Init(DamageChallengeStateType.Briefing);
    }

    protected override void OnDestroy() => Manager?.Battle.Dispose();
}
