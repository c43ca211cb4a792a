using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>What the open gacha features, and so what is marked wherever its prizes are shown.</summary>
public static class GachaPickUps
{
    public static void Remember(GachaDetailResponse detail)
    {
        Forget();
        foreach (var wish in Gacha.Gacha.wishList) Gacha.UpdatePickedUpMonsterIds(wish.monsterId);
        foreach (var content in detail.pickUpGachaContents)
        {
            if (content.Kind == GameObjectType.Monster) Gacha.UpdatePickedUpMonsterIds(content.gameObjectId);
            else if (content.Kind == GameObjectType.Item) Gacha.UpdatePickedUpItemIds(content.gameObjectId);
            else if (content.Kind == GameObjectType.EvolutionItem) Gacha.UpdatePickedUpEvolutionItemIds(content.gameObjectId);
        }
    }

    public static void Forget()
    {
        Gacha.ClearPicledUpMonsterIds();
        Gacha.ClearPickedUpItemIds();
        Gacha.ClearPickedUpEvolutionItemIds();
    }

    public static bool Has(CommonGameObjectParam prize) => IdsOf(prize.Kind)?.Contains(prize.gameObjectId) ?? false;

    static List<int>? IdsOf(GameObjectType kind) => kind switch
    {
        GameObjectType.Monster => Gacha.PickedUpMonsterIds,
        GameObjectType.Item => Gacha.PickedUpItemIds,
        GameObjectType.EvolutionItem => Gacha.PickedUpEvolutionItemIds,
        _ => null,
    };
}
