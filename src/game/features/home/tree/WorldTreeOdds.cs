using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The world tree's odds in sections: each egg's token monsters, the others from rare to common, the items.</summary>
static class WorldTreeOdds
{
    static readonly (int Rarity, string Caption)[] MonsterSections =
    [
        (5, HomeTexts.RarityFive),
        (4, HomeTexts.RarityFour),
        (3, HomeTexts.RarityThree),
        (2, HomeTexts.RarityTwo),
        (1, HomeTexts.RarityOne),
    ];

    public static IEnumerable<Context> Rows(WorldTreeGetMonsterSupplyDatasResponse supply)
    {
        var tokens = supply.tokenMonsterSupplyDatas.ToLookup(lot => lot.eggId);
        var lots = supply.monsterSupplyDatas.ToLookup(lot => lot.gameObjectType);
        var monsters = lots[GameObjectType.Monster].ToLookup(lot => lot.rarity);
        return
        [
            .. supply.masterDataList.eggs.SelectMany(egg => Section(HomeTexts.TokenMonsters, egg.rarity, tokens[egg.id].Select(TokenRow))),
            .. MonsterSections.SelectMany(plain => Section(plain.Caption, plain.Rarity, monsters[plain.Rarity].Select(PlainRow))),
            .. Section(HomeTexts.Items, rarity: 0, lots[GameObjectType.Item].Select(PlainRow)),
        ];
    }

    static Context[] Section([TextKey] string captionKey, int rarity, IEnumerable<(Context Row, double Percent)> entries)
    {
        var listed = entries.ToList();
        if (listed.Count == 0) return [];
        var head = new WorldTreeProbabilityTextContext
        {
            PROBABILITY_TEXT = Texts.Get(captionKey),
            Rarity = rarity,
            PROBABILITY = DropChance.InFull(listed.Sum(entry => entry.Percent)) + "%",
        };
        return [head, .. listed.Select(entry => entry.Row)];
    }

    static (Context, double) TokenRow(TokenMonsterSupplyDataModel lot)
    {
        var monster = Master.GetMonster(lot.monsterId) ?? new MonsterModel();
        var row = new WorldTreeEggContext
        {
            Name = monster.GetName(),
            AssetName = monster.iconAssetName,
            Rarity = monster.rarity,
            IsToken = monster.isToken,
            RemainingCount = lot.supplyLimit - lot.suppliedCount,
            SupplyLimit = lot.supplyLimit,
            Probability = DropChance.InFull(lot.probability),
        };
        return (row, lot.probability);
    }

    static (Context, double) PlainRow(MonsterSupplyDataModel lot)
    {
        var type = lot.gameObjectType;
        var row = new WorldTreeSupplyItemContext
        {
            Name = AssetUtility.GetNameByParam(type, lot.gameObjectId),
            IconPath = AssetUtility.GetAssetNameByParam(type, lot.gameObjectId),
            Probability = DropChance.InFull(lot.probability),
        };
        return (row, lot.probability);
    }
}
