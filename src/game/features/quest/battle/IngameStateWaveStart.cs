namespace Quillmoor.Screens;

/// <summary>Brings the enemies of the next wave onto the field, and announces them.</summary>
public sealed class IngameStateWaveStart(IngameStateManager owner) : IngameState(owner)
{
    protected override void OnEnter(object? argument) => Scene.StartCoroutine(Process());

    IEnumerator Process()
    {
        yield return Owner.Battle.StartWave();
        Owner.ChangeState(IngameStateType.Wave);
    }
}
