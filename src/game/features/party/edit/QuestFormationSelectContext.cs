namespace Quillmoor.Screens;

/// <summary>The list of all formations, from which the editor's party takes one.</summary>
public sealed partial class QuestFormationSelectContext : Context
{
    public Action<PartyFormation>? SelectFormation;

    public QuestFormationSelectContext(PartyFormation current) =>
        Formations.AddRange(
            from formation in PartyFormation.All
            select new QuestFormationSelectFormationContext(formation) { IsSelected = formation.Model.id == current.Model.id });

    [PropertyName] public partial Collection<QuestFormationSelectFormationContext> Formations { get; }

    [EventMethod("SelectFormation")]
    void OnSelectFormation(QuestFormationSelectFormationContext chosen)
    {
        foreach (var row in Formations) row.IsSelected = row == chosen;
        Close();
        SelectFormation?.Invoke(chosen.Formation);
    }

    [EventMethod] void SelectClose() => Close();
}

/// <summary>One formation of the list: its sketch, its name and its two bonuses.</summary>
public sealed partial class QuestFormationSelectFormationContext : Context
{
    public QuestFormationSelectFormationContext(PartyFormation formation)
    {
        (Formation, Sketch, Name, Level) = (formation, formation.Model, formation.Name, formation.Level);
        (VanguardEffectText, RearguardEffectText) = (formation.VanguardEffectText, formation.RearguardEffectText);
    }

    public PartyFormation Formation { get; }

    [PropertyName] public partial FormationModel? Sketch { get; set; }
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial int Level { get; set; }
    [PropertyName] public partial string VanguardEffectText { get; set; } = "";
    [PropertyName] public partial string RearguardEffectText { get; set; } = "";
    [PropertyName] public partial bool IsSelected { get; set; }
}
