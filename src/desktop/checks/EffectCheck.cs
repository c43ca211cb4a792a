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
        return
        [
            .. MistakesIn(content.Monsters.Effects.Table, ProblemOf),
            .. MistakesIn(content.Quests.Waves, wave => ProblemOfPartySkill(wave.partySkillId, content.Monsters)),
            .. MistakesIn(content.Arena.Events, plan => ProblemOfPartySkill(plan.row.partySkillId, content.Monsters)),
        ];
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
        if (row.option != "" && ErrorWith(row, allButLast + NoNumber) is null)
            return $"the option '{row.option}' has a number that nothing reads.";

        var side = EffectUtil.GetTargetSide(row.targetType);
        if (side is EffectTargetSide.Friend or EffectTargetSide.Self && EffectFactory.NeedsAttacker(row))
            return $"by targetType {row.targetType}, it attacks its own side.";
        if (side is EffectTargetSide.Friend or EffectTargetSide.Self && row.hitRate < 1000)
            return "it would fail on its own side when the user can hardly aim: a hitRate of 1000 never does.";
        return side == EffectTargetSide.Opponent && row.type is (EffectType.CommonHeal or EffectType.OverHeal or EffectType.CommonRevive)
            ? $"by targetType {row.targetType}, it heals the opponents."
            : null;
    }

    public static string? ProblemOfPartySkill(int skillId, MonsterTables tables) =>
        (tables.Skills.Find(skillId)?.castEffectIds ?? [])
            .Select(tables.Effects.Find)
            .Any(effect => effect is not null && ProblemOf(effect) is null && EffectFactory.NeedsAttacker(effect))
            ? $"skill {skillId} attacks, which a party skill can't."
            : null;

    static IEnumerable<string> MistakesIn<TRow>(Table<TRow> table, Func<TRow, string?> problemOf) where TRow : class =>
        from row in table
        let problem = problemOf(row)
        where problem is not null
        select table.Mistake(row, problem).Message;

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
