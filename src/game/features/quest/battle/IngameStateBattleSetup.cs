namespace Quillmoor.Screens;

/// <summary>Starts the music, and brings the player's party onto the field.</summary>
public sealed class IngameStateBattleSetup(IngameStateManager owner) : IngameState(owner)
{
    const float BattleSpeed = 2, ArrivalSeconds = 1.1f;

    protected override void OnEnter(object? argument)
    {
        SoundManager.Instance.PlayBGM(BGMType.Ingame, fadeoutDuration: 0.5f, fadeinDuration: 0);
        if (IBattleGuide.Current is { } guide)
        {
            Owner.Battle.Switches.RestoreDefaults();
            guide.BattleBegins();
        }

        Scene.StartCoroutine(CreateMyParty());
    }

    IEnumerator CreateMyParty()
    {
        Time.Scale = BattleSpeed;
        yield return Owner.Battle.Muster.CreateMyParty(Owner.Battle.Run);
        if (!ResultPlayer.IsSkipping) yield return new WaitForSeconds(ArrivalSeconds);
        Owner.ChangeState(IngameStateType.WaveStart);
    }
}
