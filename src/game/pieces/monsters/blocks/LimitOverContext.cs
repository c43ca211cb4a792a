namespace Quillmoor.Screens;

/// <summary>The limit breaks of a monster or a star: a medal for each, and the way to the next. Counts are of monsters fed.</summary>
public sealed partial class LimitOverContext : Context
{
    LimitOverModel rule = new();
    Func<int, int> capAt = _ => 0;
    ElementType element;
    int count;

    [PropertyName] public partial Collection<LimitOverCountMedalContext> LimitOverCountMedalList { get; }

    /// <summary>The steps that are made.</summary>
    [PropertyName] public partial int LimitOverCount { get; set; }

    /// <summary>The monsters that count towards the next step.</summary>
    [PropertyName] public partial int LimitOverMonsterCount { get; set; }

    /// <summary>The monsters that a step takes.</summary>
    [PropertyName] public partial int NextLimitOver { get; set; }

    [PropertyName] public partial float LimitOverRate { get; set; }
    [PropertyName] public partial bool IsLimitOverMax { get; set; }
    [PropertyName] public partial int AdditionalLevel { get; set; }
    [PropertyName] public partial int MaxLevel { get; set; }

    /// <summary>The cap that the next step brings; empty when all are made.</summary>
    [PropertyName] public partial string LimitOverText2 { get; set; } = "";

    /// <summary>How far it is to the next step, or that all are made.</summary>
    [PropertyName] public partial string LimitOverText3 { get; set; } = "";

    /// <summary>Says in a whole sentence what the next step brings, for a page that has the room.</summary>
    public bool IsWordy { get; init; }

    /// <summary>The medals keep the element's colour when all are won.</summary>
    public bool KeepsElement { get; init; }

    /// <summary>Called for each step that a climb passes.</summary>
    public Action? Broken { get; set; }

    public void Show(MonsterModel species, int monsterCount) => Show(species, monsterCount, taken => species.GetMaxLevel(taken));

    /// <param name="kind">A star's medals are those of its monster, but its cap is its own.</param>
    /// <param name="monsterCount">Of no matter where the rule counts as complete from the start.</param>
    public void Show(StarModel kind, int monsterCount) =>
        Show(kind.Species, kind.Species.LimitOverRule.CountFrom(monsterCount), taken => kind.GetMaxLevel(taken));

    /// <summary>Shows a later count. The medals that it brings are stamped in.</summary>
    public void BreakTo(int monsterCount)
    {
        int before = LimitOverCount;
        ShowCount(monsterCount);
        for (int step = before; step < LimitOverCount; step++) LimitOverCountMedalList[step].IsAnimation = true;
    }

    /// <summary>Runs the gauge up to a later count, medal by medal.</summary>
    public Tween ClimbTo(int monsterCount, float seconds, SceneObject owner) =>
        Tween.Float(owner, count, Math.Clamp(monsterCount, count, Math.Max(count, rule.maxMonsterCount)), seconds, moment =>
        {
            int steps = LimitOverCount;
            if ((int)moment != count) BreakTo((int)moment);
            if (!IsLimitOverMax && NextLimitOver > 0) LimitOverRate = moment / NextLimitOver - LimitOverCount;
            for (; steps < LimitOverCount; steps++) Broken.SafeInvoke();
        });

    /// <summary>Another count for the same monster or star, as in a forecast.</summary>
    public void ShowCount(int monsterCount)
    {
        count = monsterCount;
        IsLimitOverMax = count >= rule.maxMonsterCount;
        NextLimitOver = rule.needMonsterCount;
        LimitOverCount = rule.GetSteps(Math.Min(count, rule.maxMonsterCount));
        LimitOverMonsterCount = NextLimitOver == 0 ? count : count % NextLimitOver;
        LimitOverRate = IsLimitOverMax ? 1 : NextLimitOver == 0 ? 0 : (float)LimitOverMonsterCount / NextLimitOver;
        AdditionalLevel = LimitOverCount * rule.perRiseLevel;
        MaxLevel = capAt(count);
        int nextCap = capAt(count + NextLimitOver);
        LimitOverText2 = IsLimitOverMax ? "" : Texts.Format(IsWordy ? MonsterTexts.NextCapSentence : MonsterTexts.NextCap, nextCap);
        LimitOverText3 = IsLimitOverMax
            ? Texts.Get(MonsterTexts.LimitOverMax)
            : Texts.Format(MonsterTexts.NextLimitOver, LimitOverMonsterCount, NextLimitOver);

        for (int step = 0; step < LimitOverCountMedalList.Count; step++)
        {
            var medal = LimitOverCountMedalList[step];
            medal.ElementType = IsLimitOverMax && !KeepsElement ? ElementType.None : element;
            medal.IsLimitOver = step < LimitOverCount;
            if (!medal.IsLimitOver) medal.IsAnimation = false;
        }
    }

    void Show(MonsterModel species, int monsterCount, Func<int, int> capAt)
    {
        rule = species.LimitOverRule;
        element = species.elementType;
        this.capAt = capAt;
        LimitOverCountMedalList.Refill(Enumerable.Range(0, rule.FullSteps).Select(_ => new LimitOverCountMedalContext()));
        ShowCount(monsterCount);
    }
}

/// <summary>The medal of one limit break.</summary>
public sealed partial class LimitOverCountMedalContext : Context
{
    [PropertyName] public partial bool IsLimitOver { get; set; }

    /// <summary>It has been won just now.</summary>
    [PropertyName] public partial bool IsAnimation { get; set; }

    /// <summary>Its colour; none once all are won.</summary>
    [PropertyName] public partial ElementType ElementType { get; set; }
}
