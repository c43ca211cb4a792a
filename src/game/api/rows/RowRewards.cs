namespace Quillmoor.Protocol;

/// <summary>What screens ask of anything that is won, drawn or given: so many of one thing of some kind.</summary>
public static class RowRewards
{
    extension(CommonGameObjectParam reward)
    {
        public GameObjectType Kind => reward.gameObjectType;
        public string Name => AssetUtility.GetNameByParam(reward.Kind, reward.gameObjectId);
        public string IconPath => AssetUtility.GetAssetNameByParam(reward.Kind, reward.gameObjectId);
        public MonsterModel? Monster => reward.Kind == GameObjectType.Monster ? Caches.Master.GetMonster(reward.gameObjectId) : null;

        /// <summary>Of either kind: one to use, or one for evolving.</summary>
        public bool IsItem => reward.Kind is GameObjectType.Item or GameObjectType.EvolutionItem;

        /// <summary>The kinds that have a rarity.</summary>
        public bool IsMonsterOrItem => reward.Kind == GameObjectType.Monster || reward.IsItem;

        public int Rarity => reward.IsMonsterOrItem ? AssetUtility.GetRarityByParam(reward.Kind, reward.gameObjectId) : 0;

        /// <summary>What an item is good for; empty for other kinds.</summary>
        public string ItemDescription => reward.Kind switch
        {
            GameObjectType.Item => Caches.Master.GetItem(reward.gameObjectId)?.GetDescription() ?? "",
            GameObjectType.EvolutionItem => Caches.Master.GetEvolutionItem(reward.gameObjectId)?.GetDescription() ?? "",
            _ => "",
        };
    }
}
