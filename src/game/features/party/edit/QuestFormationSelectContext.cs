/*
 * Offers the formations as rows and hands the picked one to the caller through SelectFormation.
 * The constructor builds the rows and marks the one with the party's present formation. A tap
 * moves the mark, closes the list and reports the choice; the party editor then keeps it in its
 * unsaved state.
 */
namespace Quillmoor.Screens;

/// <summary>The list of all formations, from which the editor's party takes one.</summary>
public sealed partial class QuestFormationSelectContext : Context
{
    public Action<PartyFormation>? SelectFormation;

    public QuestFormationSelectContext(int formationId)
    {
        Formations.AddRange(PartyFormation.All.Select(formation => new QuestFormationSelectFormationContext(formation)));
        // An id that no row has gives null, and then no row is marked.
        SelectedFormation = Formations.FirstOrDefault(row => row.Formation.Model.id == formationId);
    }

    [PropertyName] public partial Collection<QuestFormationSelectFormationContext> Formations { get; }

    QuestFormationSelectFormationContext? SelectedFormation
    {
        get;
        // The old row loses its mark before the new one gets it, so picking the marked row again
        // leaves it marked. Either may be null.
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
        SelectFormation?.Invoke(chosen.Formation);
    }

    /// <summary>
    /// Does not call SelectFormation, so the party keeps the formation it had.
    /// </summary>
    [EventMethod("SelectClose")] void OnSelectClose() => Close();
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
