namespace Quillmoor.Screens;

/// <summary>What a skill is meant to do for its own side.</summary>
public enum Blessing { None, Healing, Strength }

/// <summary>The large effect with which one result of a skill arrives: the caster's element, healing, strength or weakness.</summary>
/// <param name="Kind">The name of its views, between "VFX" and "All".</param>
/// <param name="Targets">All on one side, and none twice.</param>
public sealed record Spectacle(string Kind, IReadOnlyList<MonsterView> Targets)
{
    const string Healing = nameof(Blessing.Healing), Strength = nameof(Blessing.Strength), Weakness = "Weakness";
    const int TargetsOfASide = 3;

    /// <summary>Above the middle of the formation. From higher up, an effect on one target would reach behind the head of the screen.</summary>
    const float HighestMiddle = 235;

    /// <summary>Enough to stand out behind a lone boss of twice the usual size, and much quicker to draw than twice the size.</summary>
    const float LargestScale = 1.5f;

    public static IEnumerable<string> Kinds =>
        [.. Enum.GetNames<ElementType>().Except([nameof(ElementType.None)]), Healing, Strength, Weakness];

    public static IEnumerable<string> EffectNames => Kinds.SelectMany(kind => new[] { $"VFX{kind}", $"VFX{kind}All" });

    public bool IsOnOpponent => Targets[0].Context.IsOpponent;

    /// <summary>One effect sweeps the side, in place of one on each target.</summary>
    public bool IsAcrossSide => Targets.Count >= TargetsOfASide;

    public string EffectName => IsAcrossSide ? $"VFX{Kind}All" : $"VFX{Kind}";

    /// <summary>Null for what a star adds, and for a result that reaches nobody on the field.</summary>
    public static Spectacle? Of(EffectResult result, MonsterView owner, ElementType element, Blessing blessing, BattleVisualContext field)
    {
        if (result.IsAddEffect || result.PerformancId == EffectResult.StarPerformance) return null;

        // A blow that bounces back was not aimed at the one whom it hurts.
        var hits = result.TargetResults.Where(hit => hit is { NeedTakeTargetEffect: true, ResultType: not EffectResultType.Reflection });
        MonsterView[] reached = [.. hits.Select(hit => field.GetMonsterView(hit.TargetBattleId)).OfType<MonsterView>().Distinct()];
        MonsterView[] foes = [.. reached.Where(view => view.Context.IsOpponent != owner.Context.IsOpponent)];
        bool isBlow = EffectResult.IsBlow(result.PerformancId) && element != ElementType.None;
        if (foes.Length > 0) return new(isBlow ? $"{element}" : Weakness, foes);
        if (reached.Length == 0) return null;
        return new(blessing == Blessing.Healing || result.PerformancId == EffectResult.CurePerformance ? Healing : Strength, reached);
    }

    /// <summary>Null if nobody else is left.</summary>
    public Spectacle? Without(MonsterView view)
    {
        MonsterView[] others = [.. Targets.Where(target => target != view)];
        return others.Length == 0 ? null : this with { Targets = others };
    }

    /// <summary>Behind all monsters, so that one sees who takes it, and how.</summary>
    public void Show(BattleVisualHolder field)
    {
        if (IsAcrossSide) ShowAt(field.FormationAnchor(IsOnOpponent).WorldPosition, scale: 1, field);
        else foreach (var target in Targets) ShowAt(Lowered(target.CenterAtRest, field), Math.Min(target.Size, LargestScale), field);
    }

    Vector2 Lowered(Vector2 place, BattleVisualHolder field) =>
        place with { Y = Math.Min(place.Y, field.FormationAnchor(IsOnOpponent).WorldPosition.Y + HighestMiddle) };

    void ShowAt(Vector2 place, float scale, BattleVisualHolder field)
    {
        if (VisualEffectManager.Instance.GetCache(EffectName) is not { } effect) return;
        effect.Model.IsOnOpponent = IsOnOpponent;
        effect.PlayOn(field.BackAnchor);
        effect.Object.WorldPosition = place;
        effect.Object.Scale = new Vector2(scale);
    }
}
