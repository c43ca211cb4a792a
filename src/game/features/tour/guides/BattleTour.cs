using static Quillmoor.Screens.InteractiveTutorialSubType;

namespace Quillmoor.Screens;

/// <summary>The tour in the first battle and its result. The battle stands still for as long as the guide talks.</summary>
sealed class BattleTour(InteractiveTutorialController tour) : IBattleGuide
{
    /// <summary>The unit that shows what a skill is: the first of the party.</summary>
    public const int PupilId = 0;

    public bool IsGuiding => tour.CurrentPlayingSubType is >= InteractiveTutorialSubType.Quest and <= IngameResult;

    public bool ShowsSkill => tour.CurrentPlayingSubType == IngameActiveSkill;

    public void BattleBegins() => tour.Notice(TourCue.BattleBegun);

    public IEnumerator PassiveSkillsShown(WaveBattle battle)
    {
        yield return Listen();
        if (!battle.Attempt.IsLastWave || !tour.Notice(TourCue.LastWaveBegun)) yield break;

        yield return new WaitUntil(() => tour.CurrentPlayingSubType != IngameBossWave);
        PupilsSkill(battle)?.FullCastTurn();
        battle.Controller.UpdateStatus();
        yield return Listen();
    }

    public IEnumerator TurnShown(BattleCharacter unit)
    {
        if (unit.BattleId == PupilId && tour.Notice(TourCue.SkillUsed)) yield return Listen();
    }

    public IEnumerator WaveDecided(WaveBattle battle)
    {
        // From here on the screen may need the player, if only to send the result again.
        if (battle.Attempt.IsLastWave || !battle.Logic.IsWin())
        {
            tour.Close();
        }
        else if (tour.Notice(TourCue.WaveWon))
        {
            yield return Listen();
            // After a long wave it is ready, and the guide is about to show how it fills.
            if (PupilsSkill(battle) is { } skill) skill.SetTurn(Math.Min(skill.Turn, skill.RecastTurn - 1));
        }
    }

    public void WinShown(Action next)
    {
        // The battle may have ended before the lesson did.
        tour.DelegateFunc = next;
        tour.SkipPast(TourCue.WinShown);
    }

    public void DefeatShown() => tour.EndWith(FirstPlayTour.AfterDefeat());

    public void ExperienceShown(Action next)
    {
        tour.DelegateFunc = next;
        tour.SkipPast(TourCue.ExperienceShown);
    }

    public void RewardsShown() => tour.SkipPast(TourCue.RewardsShown);

    static Skill? PupilsSkill(WaveBattle battle) => battle.Context.GetCharacter(PupilId)?.Skills.FirstOrDefault();

    WaitUntil Listen() => new(() => !tour.IsTalking);
}
