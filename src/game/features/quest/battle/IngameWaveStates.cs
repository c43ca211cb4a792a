namespace Quillmoor.Screens;

/// <summary>Notes how things stand before the battle, clears the field and uncovers it. A repeated quest starts here again.</summary>
public sealed class IngameStateBriefing(IngameStateManager owner) : IngameState(owner)
{
    protected override void OnEnter(object? argument)
    {
        if (Owner.Battle.TryBegin()) Run(Owner.ChangeAfter(Brief(), IngameStateType.Setup));
    }

    IEnumerator Brief()
    {
        // Only with it is a boss known to be its dungeon's last.
        yield return DungeonTab.Find(Owner.Battle.Attempt.Quest.dungeonId);
        yield return Owner.Battle.Brief();
    }
}

/// <summary>Brings the player's party onto the field.</summary>
public sealed class IngameStateBattleSetup(IngameStateManager owner) : IngameState(owner)
{
    protected override void OnEnter(object? argument) => Run(Owner.ChangeAfter(Owner.Battle.SetUp(), IngameStateType.WaveStart));
}

/// <summary>Brings the enemies of the next wave onto the field.</summary>
public sealed class IngameStateWaveStart(IngameStateManager owner) : IngameState(owner)
{
    protected override void OnEnter(object? argument) => Run(Owner.ChangeAfter(Owner.Battle.StartWave(), IngameStateType.Wave));
}

/// <summary>Says how a wave has ended, and leads on to the next one or to the result.</summary>
public sealed class IngameStateWaveEnd(IngameStateManager owner) : IngameState(owner)
{
    protected override void OnEnter(object? argument)
    {
        Owner.IsWin = Owner.Logic.IsWin();
        Run(Owner.Battle.EndWave().Then(GoOn));
    }

    void GoOn() => Owner.ChangeState(Owner.IsDecided ? IngameStateType.LogResult : IngameStateType.WaveStart);
}
