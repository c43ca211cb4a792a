using System.Collections.Concurrent;

namespace Quillmoor.Battle;

/// <summary>The master rows, read into rules once. Any number of battles may share one, on any number of threads.</summary>
/// <remarks>The rows may be newer than the program. What it can't use is reported once and does nothing, in its place.</remarks>
public sealed class Rulebook(IBattleMasters masters, Action<string> report)
{
    // Never emptied: when the master tables change, the next battle starts with a new rulebook.
    readonly ConcurrentDictionary<int, IEffect[]> effectsBySkill = [];
    readonly ConcurrentDictionary<string, bool> reported = [];

    public IBattleMasters Masters => masters;

    public MonsterModel? FindMonster(int id) => masters.GetMonster(id) ?? Missing<MonsterModel>("monster", id);

    /// <summary>The id 0 means "no skill" and is no mistake.</summary>
    public SkillModel? FindSkill(int id) => id == 0 ? null : masters.GetSkill(id) ?? Missing<SkillModel>("skill", id);

    public IReadOnlyList<IEffect> EffectsOf(SkillModel skill) =>
        effectsBySkill.TryGetValue(skill.id, out var known) ? known : effectsBySkill.GetOrAdd(skill.id, ReadEffects(skill));

    public void ReportOnce(string problem)
    {
        if (reported.TryAdd(problem, true)) report(problem);
    }

    /// <summary>The effect of a row. If the row makes no sense, it is reported under the given name.</summary>
    internal IEffect Read(EffectModel row, string name)
    {
        try
        {
            return EffectFactory.Create(row);
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException)
        {
            ReportOnce($"{name} does nothing: {mistake.Message}");
            return new NoEffect();
        }
    }

    IEffect[] ReadEffects(SkillModel skill) =>
        skill.effectIds == "" ? [] : [.. skill.effectIds.Split('_').Select(id => ReadEffect(skill, id))];

    IEffect ReadEffect(SkillModel skill, string effectId)
    {
        if (int.TryParse(effectId, out int id) && masters.GetEffect(id) is { } row) return Read(row, $"Effect {id}");
        ReportOnce($"Skill {skill.id} names the effect '{effectId}', which does not exist.");
        return new NoEffect();
    }

    T? Missing<T>(string kind, int id) where T : class
    {
        ReportOnce($"There is no {kind} {id}; the battle goes on without it.");
        return null;
    }
}
