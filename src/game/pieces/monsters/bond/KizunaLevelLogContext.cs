namespace Quillmoor.Screens;

/// <summary>Every rise of a monster's bond, the newest first.</summary>
public sealed partial class KizunaLevelLogContext : PortraitContext
{
    [EventMethod] public Action? SelectBack;

    [PropertyName] public partial BondContext Bond { get; set; } = new();
    [PropertyName] public partial Collection<KizunaLevelLogContentContext> Logs { get; }

    /// <summary>Not before the server has said so.</summary>
    [PropertyName] public partial bool IsEmpty { get; set; }

    /// <summary>Shows the monster and the header's title at once, and the log when it has come.</summary>
    public IEnumerator Fetch(UserMonsterModel monster, PageCalls calls)
    {
        Hub.Header.ShowTitle(Texts.Get("KIZUNALOG_TITLE"), "kizunalog");
        Hub.Header.Open();
        Introduce(monster);
        Bond.Show(monster);
        return calls.Ask(new GetKizunaLevelLogApi { Request = { userMonsterId = monster.id } }, answer =>
        {
            int level = answer.kizunaLevelLog.Select(entry => entry.level).Append(monster.kizunaLevel).Max();
            if (level > monster.kizunaLevel)
            {
                // It has risen since the monsters were fetched. The page below shows that now, and how strong it has made this one soon.
                monster.kizunaLevel = level;
                CacheEvents.Instance.Refetches++;
                CacheEvents.Instance.Doubted.SafeInvoke();
            }

            Bond.Show(monster);
            Show(answer.kizunaLevelLog);
        });
    }

    public void Show(KizunaLevelLogModel[] log)
    {
        Logs.Renew(log
            .OrderByDescending(entry => entry.datetime, StringComparer.Ordinal)
            .Select((entry, place) => new KizunaLevelLogContentContext(entry) { ShowLine = place < log.Length - 1 }));
        IsEmpty = Logs.Count == 0;
    }
}

/// <summary>One rise of a bond: the level, what it added, and when.</summary>
public sealed partial class KizunaLevelLogContentContext(KizunaLevelLogModel entry) : Context
{
    static readonly string[] StatKeys =
        ["STATUS_HP", "STATUS_ATTACK", "STATUS_DEFENSE", "STATUS_MAGIC_ATTACK", "STATUS_MAGIC_DEFENSE", "STATUS_SPEED"];

    [PropertyName] public partial int Level { get; set; } = entry.level;

    [PropertyName]
    public partial string Status { get; set; } =
        StatKeys.ElementAtOrDefault(entry.status - 1) is { } key ? $"{Texts.Get(key)} +{entry.upValue}" : "";

    [PropertyName]
    public partial string Date { get; set; } =
        WireTime.Parse(entry.datetime)?.ToLanguageTime() is { } time
            ? Texts.Format("KIZUNALOG_TIME", time.ToString("yyyy-MM-dd  HH:mm:ss"))
            : "";

    [PropertyName] public partial bool ShowLine { get; set; }
}
