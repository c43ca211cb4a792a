namespace Quillmoor.Screens;

/// <summary>A unit's plate: its health, how far its skill has charged, and the effects that are on it.</summary>
public sealed partial class MonsterStatusContext : Context
{
    const float IconsSideBySide = 5.1f, ScaleInTwoRows = 0.78f;
    const int IconSide = 28;

    /// <summary>With more icons than these, a family shares a stack.</summary>
    const int MostApart = 4;

    /// <summary>How far an icon is from the one in its stack that it covers, in icons.</summary>
    const float Overlap = 0.16f;

    const string HastenedColor = "#FF9147", DelayedColor = "#77A8DD";

    Skill? passiveSkill;

    [PropertyName] public partial ElementType ElementIcon { get; set; }
    [PropertyName("CurrentHealth")] public partial int ShownHealth { get; set; }
    [PropertyName] public partial float HealthSlider { get; set; }

    /// <summary>Above 0 while the health is over its maximum.</summary>
    [PropertyName] public partial float OverHealthSlider { get; set; }
    [PropertyName] public partial bool IsOverHealed { get; set; }

    /// <summary>It loses no health, however hard it is hit. A gauge that never falls would say that the blows don't count.</summary>
    [PropertyName] public partial bool IsUndying { get; set; }

    [PropertyName] public partial float CastRate { get; set; }
    [PropertyName] public partial string CurrentCastTurn { get; set; } = "";
    [PropertyName] public partial bool IsHideCT { get; set; }
    [PropertyName] public partial bool IsCharged { get; set; }

    /// <summary>Haste or delay is at work. Only then does the ring show its number, which otherwise never changes.</summary>
    [PropertyName] public partial bool IsCastTurnChanged { get; set; }

    [PropertyName] public partial bool IsShowLimitOverMedal { get; set; }
    [PropertyName] public partial int LimitOverCount { get; set; }
    [PropertyName] public partial bool IsLimitOverMax { get; set; }

    [PropertyName] public partial Collection<PassiveIconContext> PassiveIcons { get; }

    /// <summary>Icons that need more room than the plate has make two rows, or are smaller where there is no room for that.</summary>
    [PropertyName] public partial float IconScale { get; set; } = 1;

    /// <summary>See <see cref="Stand.HasRoomBelow"/>.</summary>
    public bool HasRoomBelow
    {
        get;
        set
        {
            field = value;
            Arrange([.. PassiveIcons]);
        }
    }

    /// <summary>What the icons stand for, in words. Empty unless somebody wants to know.</summary>
    [PropertyName] public partial string States { get; set; } = "";

    public bool NamesStates
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            NameStates();
        }
    }

    public int BattlePower { get; set; }
    public int MaxHealth { get; private set; }

    public int CurrentHealth
    {
        get => ShownHealth;
        set
        {
            ShownHealth = Math.Max(value, 0);
            HealthSlider = MaxHealth > 0 ? (float)ShownHealth / MaxHealth : 0;
            OverHealthSlider = HealthSlider - 1;
            IsOverHealed = OverHealthSlider > 0;
        }
    }

    /// <summary>The health after all hits that have been taken, shown or not.</summary>
    public int CurrentHealthCache { get; set; }

    public bool IsDead => CurrentHealthCache < 1;

    public void Show(BattleCharacter unit)
    {
        ElementIcon = unit.CurrentParameter.ElementType;
        MaxHealth = unit.MaxHp;
        CurrentHealth = unit.Hp;
        CurrentHealthCache = unit.Hp;
        IsUndying = unit.IsUndying;
        LimitOverCount = unit.LimitOverCount;
        IsShowLimitOverMedal = LimitOverCount > 0;
        IsLimitOverMax = LimitOverCount >= unit.LimitOverMaxCount;
        if (unit.Skills is [var skill, ..]) ShowCharge(skill);
        passiveSkill = unit.PassiveSkill;
        ShowIcons([.. unit.PassiveEffects.Select(effect => effect.Type).Where(type => PassiveEffectUtility.GetAssetData(type).HasIcon)]);
    }

    void ShowCharge(Skill skill)
    {
        int needed = Math.Max(0, skill.NeededTurn);
        CastRate = needed == 0 ? 1 : (float)skill.Turn / needed;
        IsCharged = CastRate >= 1;
        IsCastTurnChanged = skill.CastTurnMagnification != 0;
        CurrentCastTurn = skill.CastTurnMagnification switch
        {
            < 0 => $"<color={HastenedColor}>{needed}</color>",
            > 0 => $"<color={DelayedColor}>{needed}</color>",
            _ => $"{needed}",
        };
    }

    /// <summary>Icons are kept and given their new types, so that only what is new on the unit makes an entry.</summary>
    void ShowIcons(PassiveEffectType[] types)
    {
        var before = PassiveIcons.Select(icon => icon.Type).ToArray();
        PassiveIconContext[] icons =
            [.. types.Select((_, index) => index < PassiveIcons.Count ? PassiveIcons[index] : new PassiveIconContext())];
        foreach (var (icon, type) in icons.Zip(types))
        {
            // The view reads this one when the type changes.
            icon.IsEnter = !before.Contains(type);
            icon.Type = type;
        }

        Arrange(icons);
        PassiveIcons.AddRange([.. icons.Skip(PassiveIcons.Count)]);
        while (PassiveIcons.Count > types.Length) PassiveIcons.Remove(PassiveIcons[^1]);
        NameStates();
    }

    void NameStates() => States = NamesStates
        ? (PassiveEffectUtility.NameAll(PassiveIcons.Select(icon => icon.Type), key => Texts.Get(key)) + "\n" + DescribeInnate()).TrimEnd()
        : "";

    /// <summary>What the unit's passive skill does, while a state of it is at work whose name doesn't say that.</summary>
    string DescribeInnate()
    {
        var unclear = PassiveIcons.Select(icon => icon.Type)
            .Where(type => type.Family is not (PassiveEffectType.AttackUp or PassiveEffectType.RegisterStun))
            .Select(PassiveEffectUtility.GetAssetData);
        return passiveSkill is { } skill && skill.Effects.Any(effect => unclear.Contains(PassiveEffectUtility.GetAssetData(effect.Type)))
            ? Caches.Master.GetSkill(skill.SkillId)?.GetDescription() ?? ""
            : "";
    }

    /// <summary>Effects of one type lie over each other, and on a plate with many also those of a family: it stays calm, and has one page.</summary>
    void Arrange(PassiveIconContext[] icons)
    {
        var stacks = icons.GroupBy(icon => icons.Length > MostApart ? icon.Type.Family : icon.Type).ToArray();
        foreach (var (place, stack) in stacks.Index())
            foreach (var icon in stack) icon.Place = place;

        var pages = stacks.Chunk(PassiveEffectStatusViewBinder.PlacesOnPage).ToArray();
        float widest = pages.Select(WidthOf).DefaultIfEmpty().Max();
        bool makesTwoRows = widest > IconsSideBySide && HasRoomBelow;
        IconScale = makesTwoRows ? ScaleInTwoRows : Math.Min(1, IconsSideBySide / Math.Max(1, widest));
        foreach (var page in pages)
        {
            int inFirstRow = page.Length;
            while (makesTwoRows && WidthOf(page[..(inFirstRow - 1)]) >= WidthOf(page) / 2) inFirstRow--;
            var (first, second) = (page[..inFirstRow], page[inFirstRow..]);
            float left = -Math.Max(WidthOf(first), WidthOf(second)) / 2;
            PlaceRow(first, left, 0);
            PlaceRow(second, left, 1);
        }
    }

    static float WidthOf(IGrouping<PassiveEffectType, PassiveIconContext>[] row) => row.Sum(alike => 1 + Overlap * (alike.Count() - 1));

    static void PlaceRow(IGrouping<PassiveEffectType, PassiveIconContext>[] row, float left, int line)
    {
        foreach (var alike in row)
        {
            foreach (var (index, icon) in alike.Index())
            {
                icon.X = IconSide * (left + 0.5f + Overlap * index);
                icon.Y = IconSide * line;
            }

            left += WidthOf([alike]);
        }
    }
}

/// <summary>The icon of one passive effect on a plate.</summary>
public sealed partial class PassiveIconContext : Context
{
    [PropertyName] public partial PassiveEffectType Type { get; set; }

    /// <summary>The effect was not on the plate before.</summary>
    [PropertyName] public partial bool IsEnter { get; set; }

    /// <summary>Icons that lie over each other share a place, and so a page.</summary>
    [PropertyName] public partial int Place { get; set; }

    /// <summary>Where its middle and its top are, from the middle of the plate.</summary>
    [PropertyName] public partial float X { get; set; }
    [PropertyName] public partial float Y { get; set; }
}
