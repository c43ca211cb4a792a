using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>How much the player has of something that a price can name.</summary>
public static class UserUtility
{
    public static int GetGameObjectAmount(GameObjectType gameObjectType, int gameObjectId) => gameObjectType switch
    {
        GameObjectType.Gold => User.User.gold,
        GameObjectType.Gem => User.User.gem.GetGemCountFor(gameObjectId),
        GameObjectType.Item => User.GetUserItemByItemId(gameObjectId)?.amount ?? 0,
        GameObjectType.EvolutionItem => User.GetUserEvolutionItemAmount(gameObjectId),
        _ => 0,
    };
}
