using static Quillmoor.Api.Caches;

namespace Quillmoor.Shell;

/// <summary>
/// Keeps what the player owns up to date while the game lies open: another device may change any of it, and some changes by itself.
/// </summary>
sealed class BelongingsWatch
{
    readonly ReturnWatch player = new(TimeSpan.FromMinutes(5));
    readonly PeriodWatch hours = PeriodWatch.FromNow(TimeSpan.FromHours(1));

    // Its one period never ends: it turns only to try again.
    readonly PeriodWatch failures = PeriodWatch.FromNow(TimeSpan.MaxValue);

    bool isDue;

    /// <summary>Whether the server has yet to tell what another device, or a call that seemed to fail, may have changed.</summary>
    public bool IsBehind { get; private set; }

    /// <summary>Whether the game is behind, or may be as soon as the player is back.</summary>
    public bool IsInDoubt => player.IsAway || IsBehind;

    /// <summary>Fetches again what another device may have changed, once no run of auto-play is under way: that keeps itself up to date.</summary>
    public void Doubt() => isDue = true;

    /// <summary>To be asked in every frame.</summary>
    public void Update()
    {
        isDue |= player.HasReturned() || failures.HasTurned();
        if (isDue && ShellServices.AutoPlay is not { IsPlaying: true }) LookAgain();
        if (hours.HasTurned()) GlobalCoroutine.Instance.StartCoroutine(FetchWhatTimeChanges(new PageCalls(hours, isSilent: true)));
    }

    void LookAgain()
    {
        isDue = false;
        failures.Restart();
        // Before a login there is nothing to ask for.
        IsBehind = User.User.id != 0;
        if (IsBehind) GlobalCoroutine.Instance.StartCoroutine(Fetch(new PageCalls(failures, isSilent: true)));
    }

    IEnumerator Fetch(PageCalls calls)
    {
        yield return calls.Ask(new TownGetInfoApi(), _ => ShowPlayer());
        yield return PlayerLanguage.Tell(isSilent: true);
        yield return calls.Ask(new MonsterBoxExpansionInfoApi());
        yield return calls.Ask(new GetAllUserMonsterApi());
        yield return calls.Ask(new StarListApi());
        yield return calls.Ask(MonsterPartyListApi.Of(Enum.GetValues<MonsterPartyType>()));
        yield return calls.Ask(new FriendGetLeaderMonsterApi { Request = { isOwn = true } });
        if (!calls.HaveSucceeded) yield break;
        IsBehind = false;
        CacheEvents.Instance.Refetches++;
        CacheEvents.Instance.WholeRefetches++;
    }

    void ShowPlayer()
    {
        Hub.UpdateHeader();
        LocalNotificationWrapper.Renew();
    }

    /// <summary>Bonds deepen from day to day, and a new event frees whoever it bars from the arena's parties.</summary>
    static IEnumerator FetchWhatTimeChanges(PageCalls calls)
    {
        int bonds = SumOfBonds();
        ulong[] members = [.. MembersInTheArena()];
        if (bonds > 0) yield return calls.Ask(new GetAllUserMonsterApi());
        if (members.Length > 0) yield return calls.Ask(MonsterPartyListApi.Of(Enum.GetValues<MonsterPartyType>().Where(IsOfTheArena)));
        if (bonds != SumOfBonds() || !members.SequenceEqual(MembersInTheArena())) CacheEvents.Instance.Refetches++;
    }

    static int SumOfBonds() => User.GetUserMonsters().Where(monster => monster.isToken).Sum(monster => monster.kizunaLevel);

    static IEnumerable<ulong> MembersInTheArena() =>
        User.GetUserMonsterParties().Where(party => IsOfTheArena(party.partyType)).SelectMany(party => party.userMonsterIds).Where(id => id != 0);

    static bool IsOfTheArena(MonsterPartyType type) => type >= MonsterPartyType.EventArenaAttack1;
}
