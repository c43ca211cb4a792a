namespace Quillmoor.Screens;

/// <summary>Clears the field and uncovers it.</summary>
public sealed class DamageChallengeStateBriefing(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument)
    {
        if (Battle.TryBegin()) Run(Owner.ChangeAfter(Battle.Brief(), DamageChallengeStateType.Setup));
    }
}

/// <summary>Brings the player's party onto the field.</summary>
public sealed class DamageChallengeStateBattleSetup(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => Run(Owner.ChangeAfter(Battle.SetUp(), DamageChallengeStateType.WaveStart));
}

/// <summary>Brings the bosses of the next wave onto the field.</summary>
public sealed class DamageChallengeStateWaveStart(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => Run(Owner.ChangeAfter(Battle.StartWave(), DamageChallengeStateType.Wave));
}

/// <summary>Fights until the turns have run out or the party has fallen. Nobody is asked before a skill.</summary>
public sealed class DamageChallengeStateBattle(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => Run(Owner.ChangeAfter(Battle.FightWave(), DamageChallengeStateType.WaveEnd));
}

/// <summary>Says that a wave is over, and leads on to the next one or to the result.</summary>
public sealed class DamageChallengeStateWaveEnd(DamageChallengeStateManager owner) : DamageChallengeState(owner)
{
    protected override void OnEnter(object? argument) => Run(Battle.EndWave().Then(GoOn));

    void GoOn() => Owner.ChangeState(Battle.IsDecided ? DamageChallengeStateType.LogResult : DamageChallengeStateType.WaveStart);
}
