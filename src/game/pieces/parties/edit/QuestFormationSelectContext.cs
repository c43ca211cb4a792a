namespace Quillmoor.Screens;

/// <summary>The list of all formations, from which the editor's party takes one.</summary>
public partial class QuestFormationSelectContext : Context
{
    public Action<PartyFormation>? SelectFormation;

    public QuestFormationSelectContext(int formationId) : this(formationId, formation => new(formation))
    {
    }

    protected QuestFormationSelectContext(int formationId, Func<PartyFormation, QuestFormationSelectFormationContext> makeRow)
    {
        Formations.AddRange(PartyFormation.All.Select(makeRow));
        SelectedFormation = Formations.FirstOrDefault(row => row.Formation.Model.id == formationId);
    }

    [PropertyName] public partial Collection<QuestFormationSelectFormationContext> Formations { get; }

    QuestFormationSelectFormationContext? SelectedFormation
    {
        get;
        set
        {
            field?.IsSelected = false;
            field = value;
            field?.IsSelected = true;
        }
    }

    [EventMethod("SelectFormation")]
    void OnSelectFormation(QuestFormationSelectFormationContext chosen)
    {
        SelectedFormation = chosen;
        Close();
        SelectFormation.SafeInvoke(chosen.Formation);
    }

    [EventMethod("SelectClose")] void OnSelectClose() => Close();
}

/// <summary>One formation of the list: its sketch, its name and its two bonuses.</summary>
public partial class QuestFormationSelectFormationContext : Context
{
    public QuestFormationSelectFormationContext(PartyFormation formation)
    {
        Formation = formation;
        Sketch = formation.Model;
        Name = formation.Name;
        Level = formation.Level;
        VanguardEffectText = formation.VanguardEffectText;
        RearguardEffectText = formation.RearguardEffectText;
    }

    public PartyFormation Formation { get; }

    [PropertyName] public partial FormationModel? Sketch { get; set; }
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial int Level { get; set; }
    [PropertyName] public partial string VanguardEffectText { get; set; } = "";
    [PropertyName] public partial string RearguardEffectText { get; set; } = "";
    [PropertyName] public partial bool IsSelected { get; set; }
}
