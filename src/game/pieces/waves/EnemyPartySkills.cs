using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What the enemies of a quest do together as a wave begins.</summary>
public static class EnemyPartySkills
{
    /// <summary>A line for each skill. What begins halfway needs no answer before, so it names its wave. Empty if there are none.</summary>
    public static string Describe(IEnumerable<QuestWaveModel> waves) =>
        string.Join('\n', waves.DistinctBy(wave => wave.partySkillId).Select(DescribeFirst).Where(line => line != "").Distinct());

    static string DescribeFirst(QuestWaveModel wave)
    {
        string text = Master.GetSkill(wave.partySkillId)?.GetDescription() ?? "";
        return text != "" && wave.waveNumber > 1 ? Texts.Format("QUEST_FROM_WAVE", wave.waveNumber, text) : text;
    }
}
