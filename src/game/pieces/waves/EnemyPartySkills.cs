using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What the enemies of a quest do together as a wave begins.</summary>
public static class EnemyPartySkills
{
    /// <summary>
    /// A line for each skill. It names its wave if it begins halfway, and so needs no answer before, or is over after the first. Empty if there are none.
    /// </summary>
    public static string Describe(QuestWaveModel[] waves) => string.Join('\n', waves
        .GroupBy(wave => wave.partySkillId, wave => wave.waveNumber)
        .Select(skill => Describe(skill.Key, skill.Min(), isOverSoon: skill.Max() == 1 && waves.Any(wave => wave.waveNumber > 1)))
        .Where(line => line != "").Distinct());

    static string Describe(int partySkillId, int firstWave, bool isOverSoon)
    {
        string text = Master.GetSkill(partySkillId)?.GetDescription() ?? "";
        if (text == "") return "";
        if (firstWave > 1) return Texts.Format("QUEST_FROM_WAVE", firstWave, text);
        return isOverSoon ? Texts.Format("QUEST_ONLY_WAVE", firstWave, text) : text;
    }
}
