namespace Quillmoor.Screens;

/// <summary>Fights one wave to its end. The rules go on by ticks of real time, however fast frames come.</summary>
public sealed class IngameStateBattle(IngameStateManager owner) : IngameState(owner)
{
    // A little faster than the ticks, so that these seldom have to catch up.
    public const int FrameRate = 33;
    const int TickRate = 30, MaxCatchUp = 5;

    IEnumerator? ticking;

    protected override void OnEnter(object? argument)
    {
        Time.TargetFrameRate = FrameRate;
        ticking = GlobalCoroutine.RunFixedTick(ProcessWave(), TickRate, MaxCatchUp);
    }

    protected override void OnExit()
    {
        Time.TargetFrameRate = Time.UsualFrameRate;
        GlobalCoroutine.InstanceOrNull?.StopCoroutine(ticking);
    }

    // A tick can't wait for anything, so each step runs beside it. Each takes a tick at least: a skipped wave can still be followed.
    IEnumerator ProcessWave()
    {
        var battle = Owner.Battle;
        foreach (var step in new WaveLoop(battle, new SkillQuestion(battle, Owner.IngameWaveContext)).Steps())
        {
            var running = Run(step);
            do yield return null;
            while (!running.IsDone);
        }

        Owner.ChangeState(IngameStateType.WaveEnd);
    }
}
