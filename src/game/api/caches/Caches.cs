namespace Quillmoor.Api;

/// <summary>Short names for the current caches, for <c>using static</c>.</summary>
public static class Caches
{
    public static UserDataCache User => ApiDataCache.Instance.User;
    public static MasterDataCache Master => ApiDataCache.Instance.Master;
    public static QuestDataCache Quest => ApiDataCache.Instance.Quest;
    public static PvpDataCache Pvp => ApiDataCache.Instance.PvpDataCache;
    public static MonsterBoxDataCache MonsterBox => ApiDataCache.Instance.MonsterBoxDataCache;
    public static GachaDataCache Gacha => ApiDataCache.Instance.GachaDataCache;
    public static NewsDataCache News => ApiDataCache.Instance.NewsDataCache;
    public static ExchangeDataCache Exchange => ApiDataCache.Instance.ExchangeDataCache;
}
