namespace Quillmoor.Screens;

/// <summary>One place in a strip of small faces: of one party, or of three in a row.</summary>
public sealed partial class PvpMainMenuRankingMonsterIconContext : Context
{
    /// <summary>The name of the face's picture.</summary>
    [PropertyName] public partial string MonsterId { get; set; } = "";

    /// <summary>From 1.</summary>
    [PropertyName] public partial int PartyId { get; set; } = 1;
    [PropertyName] public partial bool IsEmpty { get; set; }

    /// <param name="monsterIds">The species, five for each party; 0 for an empty place.</param>
    public static IEnumerable<PvpMainMenuRankingMonsterIconContext> Strip(IEnumerable<int> monsterIds) =>
        monsterIds.Select(Caches.Master.GetMonster).Select((species, index) => new PvpMainMenuRankingMonsterIconContext
        {
            MonsterId = Path.GetFileNameWithoutExtension(species?.iconAssetName ?? ""),
            PartyId = index / PartyLineup.MonsterNumber + 1,
            IsEmpty = species is null,
        });
}
