using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The list of the player's formations.</summary>
public sealed partial class FormationSelectContext : Context
{
    [EventMethod] public Action<FormationSelectContentContext>? SelectFormation;
    [EventMethod] public Action? SelectBack;

    [PropertyName] public partial Collection<FormationSelectContentContext> Formations { get; }

    public void Fill() => Formations.Renew(Master.GetFormations()
        .Select(formation => FormationStep.Of(User.GetUserFormationByFormationId(formation.id)))
        .OfType<FormationStep>()
        .Select(step => new FormationSelectContentContext(step)));
}

/// <summary>One of them: its level, all that it does, and what a try at the next level costs.</summary>
public sealed partial class FormationSelectContentContext(FormationStep step) : Context
{
    public UserFormationModel UserFormationModel => step.Owned;

    [PropertyName] public partial FormationModel? FormationModel { get; set; } = step.Formation.Model;
    [PropertyName] public partial string Name { get; set; } = step.Formation.Name;
    [PropertyName] public partial int Level { get; set; } = step.Now.level;
    [PropertyName] public partial int MaxLevel { get; set; } = step.MaxLevel;
    [PropertyName] public partial bool IsLevelMax { get; set; } = step.Next is null;
    [PropertyName] public partial string VanguardEffect { get; set; } = step.Now.VanguardEffectToTextString();
    [PropertyName] public partial string RearguardEffect { get; set; } = step.Now.RearguardEffectToTextString();
    [PropertyName] public partial int Gold { get; set; } = step.Now.needGoldToTryLevelUp;
    [PropertyName] public partial int SuccessRate { get; set; } = step.Now.levelUpSuccessRate;
}
