namespace Quillmoor.Api;

/// <summary>All that the game has learnt from the server in this run. Never keep a cache: <see cref="Clear"/> replaces them.</summary>
public sealed class ApiDataCache : Singleton<ApiDataCache>
{
    public UserDataCache User { get; private set; } = new();
    public MasterDataCache Master { get; private set; } = new();
    public QuestDataCache Quest { get; private set; } = new();
    public PvpDataCache PvpDataCache { get; private set; } = new();
    public MonsterBoxDataCache MonsterBoxDataCache { get; private set; } = new();
    public GachaDataCache GachaDataCache { get; private set; } = new();
    public NewsDataCache NewsDataCache { get; private set; } = new();
    public ExchangeDataCache ExchangeDataCache { get; } = new();

    /// <summary>
    /// Forgets the player; the exchange lists its offers anew at each visit. The next answer of the server then has every master table
    /// fetched again.
    /// </summary>
    public void Clear()
    {
        User = new();
        Master = new() { MasterVersion = 0 };
        Quest = new();
        PvpDataCache = new();
        MonsterBoxDataCache = new();
        GachaDataCache = new();
        NewsDataCache = new();
    }
}
