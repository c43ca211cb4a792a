using Quillmoor.Battle;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>Finds the effects that a battle would have to leave out.</summary>
sealed class EffectCheck : IContentCheck
{
    public string Name => "effects";

    public IEnumerable<string> Mistakes()
    {
        var content = GameContent.Load(ContentSource.Folder, TimeProvider.System.GetUtcNow());
        var effects = content.Monsters.Effects.Table;
        var ofParties = content.Quests.Waves.Select(wave => wave.partySkillId)
            .Concat(content.Arena.Events.Select(plan => plan.row.partySkillId))
            .SelectMany(id => content.Monsters.Skills.Find(id)?.castEffectIds ?? [])
            .ToHashSet();
        return from row in effects
               let problem = ProblemOf(row)
                   ?? (ofParties.Contains(row.id) && EffectFactory.NeedsAttacker(row) ? "a party skill can't attack." : null)
               where problem is not null
               select effects.Mistake(row, problem).Message;
    }

    public static string? ProblemOf(EffectModel row)
    {
        if (!Enum.IsDefined(EffectUtil.GetTargetSide(row.targetType)))
            return $"targetType {row.targetType} names no side: 1 opponents, 2 friends, 3 the user, 4 all.";
        if (row.targetType > 99 && !FilterExists(row.targetType))
            return $"targetType {row.targetType} ends in no filter: 1 element, 2 rarity or 3 race, and one of its values in two digits.";
        if (!Enum.IsDefined((EffectDamageType)row.attackType)) return $"attackType is {row.attackType}: 1 physical, 2 magic.";
        if (row.count < 1 || row.maxRange < 1 || row.hitRate < 1) return "count, maxRange and hitRate must be 1 or more, or it never hits.";
        if (ErrorWith(row, row.option) is { } error) return $"with the option '{row.option}', {error}";

        // A battle would take the number before a missing one for it, and pass over one too many.
        const string NoNumber = "?";
        if (ErrorWith(row, $"{row.option}_{NoNumber}") is not null) return $"the option '{row.option}' lacks a number: see docs/content.md.";
        string allButLast = row.option[..(row.option.LastIndexOf('_') + 1)];
        return row.option == "" || ErrorWith(row, allButLast + NoNumber) is not null
            ? null
            : $"the option '{row.option}' has a number that nothing reads.";
    }

    static string? ErrorWith(EffectModel row, string option)
    {
        var tried = new EffectModel();
        tried.Update(row);
        tried.option = option;
        try
        {
            EffectFactory.Create(tried);
            return null;
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException)
        {
            return mistake.Message;
        }
    }

    static bool FilterExists(int targetType) => (EffectUtil.GetTargetType(targetType), EffectUtil.GetTargetProperty(targetType)) switch
    {
        (EffectTargetType.Element, var element) => element != 0 && Enum.IsDefined((ElementType)element),
        (EffectTargetType.Rarity, var rarity) => rarity is >= (int)ItemEffectSubTarget.RarityOne and <= (int)ItemEffectSubTarget.RaritySix,
        (EffectTargetType.RaceType, var race) => Enum.IsDefined((MonsterBuild)race),
        _ => false,
    };
}
