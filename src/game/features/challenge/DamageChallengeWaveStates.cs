namespace Quillmoor.Screens;

/// <summary>Clears the field and uncovers it.</summary>
public sealed class DamageChallengeStateBriefing(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument)
    {
        if (Battle.TryBegin()) RunUpTo(DamageChallengeStateType.Setup, Battle.Brief());
    }
}

/// <summary>Brings the player's party onto the field.</summary>
public sealed class DamageChallengeStateBattleSetup(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => RunUpTo(DamageChallengeStateType.WaveStart, Battle.SetUp());
}

/// <summary>Brings the bosses of the next wave onto the field.</summary>
public sealed class DamageChallengeStateWaveStart(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => RunUpTo(DamageChallengeStateType.Wave, Battle.StartWave());
}

/// <summary>Fights until the turns have run out or the party has fallen. Nobody is asked before a skill.</summary>
public sealed class DamageChallengeStateBattle(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => RunUpTo(DamageChallengeStateType.WaveEnd, Battle.FightWave());
}

/// <summary>Says that a wave is over, and leads on to the next one or to the result.</summary>
public sealed class DamageChallengeStateWaveEnd(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => Run(Battle.EndWave().Then(GoOn));

    void GoOn() => Owner.ChangeState(Battle.IsDecided ? DamageChallengeStateType.LogResult : DamageChallengeStateType.WaveStart);
}
