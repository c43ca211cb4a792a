namespace Quillmoor.Screens;

/// <summary>The six stats with their battle power and their radar chart. They can count up, and they can look ahead.</summary>
public sealed partial class StatsContext : Context
{
    const int RimStep = 100, WidestRim = 9999;

    StatSet own, bond;
    bool areBuffs;

    public StatsContext() => Lines.AddRange(StatLineContext.LabelKeys.Select(key => new StatLineContext(key)));

    [PropertyName] public partial Collection<StatLineContext> Lines { get; }
    [PropertyName("Bp")] public partial int BP { get; set; }
    [PropertyName("AfterBp")] public partial int AfterBP { get; set; }
    [PropertyName] public partial bool IsRising { get; set; }

    [PropertyName] public partial RadarData NowRadarData { get; set; } = new();
    [PropertyName] public partial RadarData KizunaRadarData { get; set; } = new();

    /// <summary>What the chart's rim stands for: it widens as the monster grows.</summary>
    [PropertyName] public partial int Rim { get; set; }

    /// <summary>The stats have just outgrown the chart. It changes its scale with a motion, or the stats would seem to shrink.</summary>
    [PropertyName] public partial bool IsWidening { get; set; }

    public int MaxStatusValue => (own + bond).Highest;

    /// <summary>The value at the chart's rim: the next hundred above the highest stat.</summary>
    public int RaderMaxValue => Math.Min((MaxStatusValue + RimStep) / RimStep * RimStep, WidestRim);

    /// <summary>What a star adds to a stat: "+12", or a dash for nothing.</summary>
    public static string FormatStat(int value) => value == 0 ? Texts.Get(MonsterTexts.NoBonus) : Texts.Format("STAR_STATUS_PLUS", value);

    public void Show(UserMonsterModel monster, bool splitsBond = false)
    {
        var apart = splitsBond ? StatSet.BondOf(monster) : default;
        Show(StatSet.Of(monster) - apart, monster.bp, apart);
    }

    /// <summary>The base stats.</summary>
    public void Show(MonsterModel species) => Show(StatSet.Of(species), species.bp);

    public void Show(UserStarModel star) => ShowBuffs(StatSet.Of(star));

    public void Show(StatSet stats, int bp, StatSet fromBond = default)
    {
        areBuffs = false;
        Fill(stats, bp, fromBond);
    }

    /// <summary>What a star adds.</summary>
    public void ShowBuffs(StatSet buffs)
    {
        areBuffs = true;
        Fill(buffs, buffs.Sum, default);
    }

    /// <summary>Puts what would be beside what is.</summary>
    public void Forecast(StatSet after, int afterBP)
    {
        for (int stat = 0; stat < StatSet.Count; stat++) Lines[stat].Forecast(after[stat], Write(after[stat]));
        AfterBP = afterBP;
        IsRising = afterBP > BP;
    }

    /// <summary>Counts up from what is shown, chart and all. Each line then keeps its gain beside it.</summary>
    public Tween CountTo(StatSet after, int afterBP, float seconds, SceneObject owner)
    {
        var (before, beforeBP) = (own, BP);
        return Tween.Float(owner, 0, 1, seconds, share =>
        {
            int rim = Rim;
            Fill(StatSet.Between(before, after, share), (int)(beforeBP + share * (afterBP - beforeBP)), bond);
            IsWidening |= Rim > rim;
            ShowGainsSince(before);
        });
    }

    public void ShowGainsSince(StatSet before)
    {
        for (int stat = 0; stat < StatSet.Count; stat++) Lines[stat].Gain = Math.Max(0, own[stat] - before[stat]);
    }

    void Fill(StatSet stats, int bp, StatSet fromBond)
    {
        own = stats;
        bond = fromBond;
        BP = bp;
        for (int stat = 0; stat < StatSet.Count; stat++) Lines[stat].Show(own[stat], Write(own[stat]), bond[stat]);
        Forecast(stats, bp);
        SetRadarData();
    }

    void SetRadarData()
    {
        Rim = RaderMaxValue;
        NowRadarData = Series(own, RaderMaxValue);
        KizunaRadarData = Series(own + bond, RaderMaxValue);

        static RadarData Series(StatSet of, float rim) =>
            new(of.Hp / rim, of.MagicAttack / rim, of.MagicDefense / rim, of.Speed / rim, of.Defense / rim, of.Attack / rim);
    }

    string Write(int value) => areBuffs ? FormatStat(value) : $"{value}";
}
