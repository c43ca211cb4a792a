namespace Quillmoor.Screens;

/// <summary>One thing that a monster can become: all that differs between evolving into a form and into a star.</summary>
abstract class EvolutionOffer(int limitCount, string endAt, IEnumerable<(int ItemId, int Amount)> materials)
{
    /// <summary>How many all players together can make; 0 for any number.</summary>
    public int LimitCount => limitCount;

    public DateTime? EndAt { get; } = WireTime.Parse(endAt);
    public bool HasEnded => RowPeriods.HasPassed(EndAt);
    public (EvolutionItemModel Item, int Amount)[] Materials { get; } =
        [.. materials.Select(need => (Caches.Master.GetEvolutionItem(need.ItemId) ?? new() { id = need.ItemId }, need.Amount))];

    public abstract string Name { get; }

    /// <summary>"Until …", with the last second, for the one that ends first; empty if none ends.</summary>
    public static string DeadlineOf(IEnumerable<EvolutionOffer> offers) => offers.Min(offer => offer.EndAt) is { } end
        ? Texts.Format("EVOLUTION_LIMITDATE_VALUE_TEXT", end.AddSeconds(-1).ToLanguageTime().ToDisplayTime())
        : "";

    /// <summary>The same items in the same order, however many of each.</summary>
    public bool TakesSameItemsAs(EvolutionOffer other) =>
        Materials.Select(need => need.Item.id).SequenceEqual(other.Materials.Select(need => need.Item.id));

    public virtual bool IsGrownEnough(UserMonsterModel monster) => true;

    public abstract void Introduce(PortraitContext portrait);

    /// <summary>Puts a gain beside each stat.</summary>
    public abstract void ShowGains(StatsContext stats);

    /// <summary>In the words of this kind of evolution.</summary>
    public abstract string QuestionFor(MonsterModel monster);

    /// <summary>Right after the evolution; 0 for what no longer fights.</summary>
    public virtual int BattlePowerOf(UserMonsterModel monster) => 0;

    /// <summary>How strong it will be once it has grown again; empty for what no longer fights.</summary>
    /// <param name="from">The BP that the player sees beside it: before the evolution, or right after.</param>
    public virtual string OutlookFor(UserMonsterModel monster, int from) => "";

    /// <summary>What changes besides the stats.</summary>
    public abstract string ConsequenceFor(UserMonsterModel monster);

    /// <summary>Asks the server how many have been made. If the call fails, <paramref name="onCount"/> isn't called.</summary>
    public abstract IEnumerator FetchCount(Action<int> onCount);

    public abstract IEnumerator Send(UserMonsterModel monster, PriceQuestionContext question, Action<EvolutionOutcome> onEvolved);

    /// <summary>What has come of it says hello, if it has a voice.</summary>
    public virtual void Call(float delay)
    {
    }

    public abstract void Share();
}

/// <summary>An evolution that the server has carried out.</summary>
/// <param name="Offer">What the monster has become.</param>
/// <param name="Before">Its species until now.</param>
/// <param name="Outlook">How strong it will be once it has grown again.</param>
/// <param name="IsExcludedMonster">Its new form has put it out of the arena's parties.</param>
sealed record EvolutionOutcome(EvolutionOffer Offer, MonsterModel Before, string Outlook = "", bool IsExcludedMonster = false);
