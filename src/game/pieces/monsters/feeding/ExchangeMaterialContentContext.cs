namespace Quillmoor.Screens;

/// <summary>
/// A small picture: in the exchange a material, a candidate, a slot for a monster, or a product, which the gacha shows too; before a
/// feeding, one of those who will leave.
/// </summary>
public sealed partial class ExchangeMaterialContentContext : Context
{
    /// <summary>What the mark for "and more" stands for.</summary>
    public IReadOnlyList<int> AllCandidateMonsterIds { get; private init; } = [];

    /// <summary>Who stands in a slot.</summary>
    public UserMonsterModel? UserMonster { get; private set; }

    [PropertyName] public partial bool IsItem { get; set; }
    [PropertyName] public partial string IconPathName { get; set; } = "";
    [PropertyName] public partial bool IsMonster { get; set; }
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial bool IsEtc { get; set; }
    [PropertyName] public partial string Name { get; set; } = "";

    [PropertyName] public partial bool HasAmount { get; set; }
    [PropertyName] public partial string Amount { get; set; } = "";

    /// <summary>How much of a material the player could give; empty where that is not told.</summary>
    [PropertyName] public partial string HeldText { get; set; } = "";
    [PropertyName] public partial bool IsShortage { get; set; }

    /// <summary>Of an empty slot: the face that is still missing, where only one species will do.</summary>
    [PropertyName] public partial string WantedAssetName { get; set; } = "";

    public static ExchangeMaterialContentContext OfMonster(int monsterId) => new()
    {
        IsMonster = true,
        AssetName = FaceOf(monsterId),
        Name = AssetUtility.GetNameByParam(GameObjectType.Monster, monsterId),
    };

    public static ExchangeMaterialContentContext Of(OwnedFacts one) => one is StarFacts
        ? new() { IsItem = true, IconPathName = "icons/stars/" + one.AssetName }
        : OfMonster(one.Species.id);

    public static ExchangeMaterialContentContext OfItem(GameObjectType kind, int id, string amount) =>
        new() { IsItem = true, IconPathName = AssetUtility.GetAssetNameByParam(kind, id), HasAmount = true, Amount = amount };

    public static ExchangeMaterialContentContext Etc(IReadOnlyList<int> monsterIds) =>
        new() { IsEtc = true, AllCandidateMonsterIds = monsterIds };

    /// <param name="monster">Null empties the slot.</param>
    /// <param name="wantedMonsterId">0 for none.</param>
    public void Place(UserMonsterModel? monster, int wantedMonsterId)
    {
        UserMonster = monster;
        AssetName = FaceOf(monster?.monsterId ?? 0);
        IsMonster = monster is not null;
        WantedAssetName = FaceOf(wantedMonsterId);
    }

    static string FaceOf(int monsterId) => Caches.Master.GetMonster(monsterId)?.iconAssetName ?? "";
}
