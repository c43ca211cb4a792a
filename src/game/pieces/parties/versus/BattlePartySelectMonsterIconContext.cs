using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>One place of either side on the last page before a battle. A tap tells about its star, if it has one.</summary>
public sealed partial class BattlePartySelectMonsterIconContext : Context
{
    [EventMethod("OnSelect")] public Action? Select;

    /// <param name="partyNumber">From 1.</param>
    /// <param name="monsterId">The species; 0 for an empty place.</param>
    /// <param name="star">Null for none.</param>
    public BattlePartySelectMonsterIconContext(int partyNumber, int monsterId, UserStarModel? star)
    {
        PartyId = partyNumber;
        if (Master.GetMonster(monsterId) is not { } species) return;
        IsEmpty = false;
        MonsterId = Path.GetFileNameWithoutExtension(species.iconAssetName);
        ElementType = species.elementType;

        if (Master.GetStar(star?.starEvolutionMonsterId ?? 0) is not { } kind) return;
        IsEnableStar = true;
        StarAssetPath = kind.iconAssetName;
        Select = () => Hub.OpenEquippedStarDialog(kind.id);
    }

    /// <summary>The name of the face's picture.</summary>
    [PropertyName] public partial string MonsterId { get; set; } = "";
    [PropertyName] public partial ElementType ElementType { get; set; }
    [PropertyName] public partial int PartyId { get; set; }
    [PropertyName] public partial bool IsEmpty { get; set; } = true;
    [PropertyName] public partial bool IsEnableStar { get; set; }
    [PropertyName] public partial string StarAssetPath { get; set; } = "";
}
