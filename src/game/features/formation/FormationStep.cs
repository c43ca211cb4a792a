using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>One of the player's formations between two levels. The price and the chance of a try are those of the present one.</summary>
/// <param name="Next">Null at the highest level.</param>
public sealed record FormationStep(UserFormationModel Owned, PartyFormation Formation, FormationLevelModel Now, FormationLevelModel? Next)
{
    /// <summary>Null for a formation that the player or the tables don't have.</summary>
    public static FormationStep? Of(UserFormationModel? owned) =>
        owned is not null && Master.GetFormation(owned.formationId) is { } model
        && Master.GetFormationLevel(model.id, owned.level) is { } now
            ? new(owned, new PartyFormation(model), now, Master.GetFormationLevel(model.id, owned.level + 1))
            : null;

    public int MaxLevel =>
        Enumerable.Range(Now.level, byte.MaxValue).TakeWhile(level => Master.GetFormationLevel(Now.formationId, level) is not null).Last();
}
