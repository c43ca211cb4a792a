namespace Quillmoor.Screens;

/// <summary>Leads a newcomer through a battle, and may hold it up at these points. Handed in with <c>Stage.Provide</c>.</summary>
public interface IBattleGuide
{
    /// <summary>Null unless the battle is guided. A guided battle starts on auto and asks no questions.</summary>
    static IBattleGuide? Current => Stage.Find<IBattleGuide>() is { IsGuiding: true } guide ? guide : null;

    bool IsGuiding { get; }

    /// <summary>The guide is explaining skills, so every skill gets a cut-in.</summary>
    bool ShowsSkill { get; }

    void BattleBegins();

    /// <summary>In every wave, before its first turn.</summary>
    IEnumerator PassiveSkillsShown(WaveBattle battle);

    IEnumerator TurnShown(BattleCharacter unit);

    IEnumerator WaveDecided(WaveBattle battle);

    /// <param name="next">What the page's own button does.</param>
    void WinShown(Action next);

    void DefeatShown();

    /// <summary>The gauges have climbed.</summary>
    /// <inheritdoc cref="WinShown"/>
    void ExperienceShown(Action next);

    void RewardsShown();
}
