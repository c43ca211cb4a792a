using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The items that make a monster or a star grow. The blocks of its page say which of them would still do something.</summary>
/// <param name="monster">For a star, the monster that it was made from.</param>
/// <param name="level">Of the monster or the star.</param>
/// <param name="limitOver">Of the monster or the star.</param>
/// <param name="skills">Null for a star, which has neither skill level nor nature.</param>
public sealed class GrowthItemBox(UserMonsterModel monster, LevelContext level, LimitOverContext limitOver, SkillsContext? skills)
    : ConsumableBox(skills is null ? ForStars : [.. ForStars, ItemEffectTarget.SkillLevel, ItemEffectTarget.ChangeNature])
{
    static readonly ItemEffectTarget[] ForStars = [ItemEffectTarget.MonsterExp, ItemEffectTarget.LimitOver];

    ItemEffectTarget used;

    /// <summary>The player is asked about an item: whoever tells later what it has brought notes how things stand.</summary>
    public required Action Asked { get; init; }

    /// <summary>An item has been used, the player has been told, and the box is closed.</summary>
    public required Action<ItemGift, ItemConsumeResponse> Used { get; init; }

    /// <summary>The fewest items that reach the cap. A full gauge is not yet a level: that takes one point more.</summary>
    public static int CalculateMaxItemUsage(int expToCap, float expOfOne, int owned) =>
        expOfOne <= 0 ? owned : (int)Math.Min(owned, MathF.Floor(expToCap / expOfOne) + 1);

    protected override bool HasTarget => skills is null ? User.GetUserMonster(monster.id) is { isStar: true } : User.HasInBox(monster.id);

    protected override ulong TargetOf(ItemEffectModel effect)
    {
        used = effect.effectTarget;
        Asked();
        return monster.id;
    }

    protected override long? ShownGrowth =>
        User.GetUserStars().FirstOrDefault(star => star.userMonsterId == monster.id)?.GrowthCode ?? monster.GrowthCode;

    protected override bool Lists(ItemModel item, ItemEffectModel effect) => effect.Suits(item, monster.Species);

    protected override void Prepare(ItemBoxContentContext cell, ItemEffectModel effect)
    {
        if (!cell.IsAvailable) return;

        var target = effect.effectTarget;
        string? whyNot = target switch
        {
            ItemEffectTarget.MonsterExp when level.IsLevelMax => "ITEM_AT_LEVEL_CAP",
            ItemEffectTarget.LimitOver when limitOver.IsLimitOverMax => "ITEM_NO_LIMIT_LEFT",
            ItemEffectTarget.SkillLevel when skills is not { IsSkillLevelMax: false } => "ITEM_AT_TOP_SKILL",
            _ => null,
        };
        cell.IsAvailable = whyNot is null;
        cell.WhyNot = whyNot is null ? "" : Texts.Get(whyNot);
        if (cell.IsAvailable && target == ItemEffectTarget.MonsterExp)
            cell.OfferAmounts(CalculateMaxItemUsage(level.ExpToCap, effect.value, User.GetUserItemByItemId(cell.ItemId)?.amount ?? 0));
    }

    protected override string ForetellUse(ItemEffectModel effect, int amount) => effect.effectTarget switch
    {
        ItemEffectTarget.MonsterExp => ForetellExp((int)effect.value * amount) + "\n" + WarnOfEvolving(),
        ItemEffectTarget.SkillLevel => WarnOfEvolving(),
        _ => "",
    };

    /// <summary>Experience that is not enough for a level would look like nothing if only levels were named.</summary>
    string ForetellExp(int exp)
    {
        int after = level.LevelAfter(exp);
        return after > level.Level ? Texts.Format("ITEM_LEVEL_FORECAST", level.Level, after) : Texts.Format("ITEM_EXP_FORECAST", exp);
    }

    /// <summary>In red only if it could evolve first: until then, to feed it is often right.</summary>
    string WarnOfEvolving() =>
        skills is not null && EvolvingWarning.For(monster) is { Length: > 0 } warning
            ? $"<size=80%>{(monster.CanEvolve || monster.CanTakeLimitedForm ? "<color=berry>" : "")}{warning}"
            : "";

    protected override void OnTold(ItemModel item, int amount, ItemConsumeResponse answer) => Used(new(item, amount, used), answer);
}
