namespace Quillmoor.Screens;

/// <summary>The page of an owned monster in the box, and the base of the pages that show it growing.</summary>
public partial class MonsterDetailContext : MonsterSheetContext
{
    [EventMethod("SelectOK")] public Action? SelectOKEvent;
    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectItemBox;
    [EventMethod] public Action? SelectKizunaLog;
    [EventMethod] public Action? SelectEvolution;
    [EventMethod] public Action? SelectStarEvolution;

    /// <summary>The page is ready for its main button.</summary>
    [PropertyName] public partial bool IsResult { get; set; }

    [PropertyName] public partial LockContext Lock { get; set; } = new();

    /// <summary>All that an evolution takes is there.</summary>
    [PropertyName] public partial bool CanEvolve { get; set; }

    [PropertyName] public partial bool IsEvolutionEnable { get; set; }
    [PropertyName] public partial bool IsStarEvolutionEnable { get; set; }

    // Whether one of them is open for a limited time, and until when.
    [PropertyName] public partial bool IsEvolutionLimitEnable { get; set; }
    [PropertyName] public partial bool IsStarEvolutionLimitEnable { get; set; }
    [PropertyName("EVOLUTION_LIMITDATE_VALUE_TEXT")] public partial string EvolutionDeadline { get; set; } = "";
    [PropertyName("STAR_EVOLUTION_LIMITDATE_VALUE_TEXT")] public partial string StarEvolutionDeadline { get; set; } = "";

    public bool IsFullyGrown => Level.IsLevelMax && Skills.IsSkillLevelMax && LimitOver.IsLimitOverMax;

    /// <summary>Fills it as the box's own page; a result only needs <see cref="MonsterSheetContext.Fill"/>.</summary>
    public void Setup(UserMonsterModel monster)
    {
        Fill(monster, splitsBond: true);
        Lock.Show(monster);

        var forms = MonsterEvolutionOffer.OpenFor(monster.monsterId);
        IsEvolutionEnable = forms.Count > 0;
        CanEvolve = monster.CanEvolve;
        EvolutionDeadline = EvolutionOffer.DeadlineOf(forms);
        IsEvolutionLimitEnable = EvolutionDeadline != "";

        var stars = StarEvolutionOffer.OpenFor(monster.monsterId);
        IsStarEvolutionEnable = stars.Count > 0;
        StarEvolutionDeadline = EvolutionOffer.DeadlineOf(stars);
        IsStarEvolutionLimitEnable = StarEvolutionDeadline != "";
    }
}
