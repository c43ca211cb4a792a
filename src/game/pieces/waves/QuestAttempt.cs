namespace Quillmoor.Screens;

/// <summary>One attempt at a quest, as the server has granted it: who fights whom, and how far they have come.</summary>
public sealed record QuestAttempt(QuestModel Quest, UserMonsterPartyModel Party, UserQuestProgressModel Progress, WaveInfoModel[] Waves)
{
    /// <summary>Who fights, in the order of their places.</summary>
    public IEnumerable<UserMonsterModel> Members => Party.userMonsterIds.Select(Caches.User.GetUserMonster).OfType<UserMonsterModel>();

    public int WaveNumber => Progress.currentWaveNum;

    public int TotalWaveCount => Progress.allWaveCount;
    public bool IsLastWave => WaveNumber >= TotalWaveCount;

    public WaveInfoModel Wave => Waves.First(wave => wave.questWave.waveNumber == WaveNumber);

    /// <summary>Pays for the quest, with the party that was chosen last.</summary>
    /// <param name="quest">The selected one.</param>
    /// <param name="started">Runs only if the server has agreed.</param>
    /// <param name="agreed">The stamina to which the player has said yes, and what to do if it costs more by now; null for any price.</param>
    /// <param name="endsBattle">Whether the player has said that one on another device may end.</param>
    public static IEnumerator Start(QuestModel quest, Action started, (int Cost, Action CostsMore)? agreed, bool endsBattle = false)
    {
        while (Caches.Quest.IsGivingUp) yield return null;
        var start = new QuestStartQuestApi
        {
            Request =
            {
                questId = quest.id,
                userMonsterPartyId = Caches.Quest.SelectedUserMonsterPartyId,
                endsBattle = endsBattle,
                energy = agreed?.Cost,
            },
            Remedy = agreed is { } price ? (ServerErrorCode.CostChanged, price.CostsMore) : null,
        };
        yield return start.SendRequest(_ =>
        {
            Hub.UpdateHeader();
            LocalNotificationWrapper.UpdateStaminaNotification();
            started();
        });
    }

    /// <summary>Nobody waits for it but the next start: if it came after that, it would end the new attempt.</summary>
    public static void GiveUpLeftOne()
    {
        Caches.Quest.IsGivingUp = true;
        GlobalCoroutine.Run(new QuestDeleteProgressApi().SendRequest(cleanUp: () => Caches.Quest.IsGivingUp = false));
    }

    /// <summary>The quest that was started or rejoined last; null if anything that it needs is missing.</summary>
    public static QuestAttempt? FromCaches()
    {
        var cache = Caches.Quest;
        var progress = cache.CurrentUserQuestProgress;
        bool hasWaves = cache.GetCurrentWaveInfo() is not null && Enumerable.Range(1, progress.allWaveCount)
            .All(number => number < progress.currentWaveNum || cache.WaveInfos.Exists(wave => wave.questWave.waveNumber == number));
        return hasWaves && cache.GetQuest(cache.SelectedQuestId) is { } quest
            && (cache.FightingParty ?? Caches.User.GetUserMonsterParty(cache.SelectedUserMonsterPartyId)) is { } party
            ? new(quest, party, progress, [.. cache.WaveInfos])
            : null;
    }
}
