namespace Quillmoor.Screens;

/// <summary>Advice after a lost quest, and the ways on from it.</summary>
public sealed partial class IngameLostResultContext : Context
{
    [EventMethod] public Action? SelectQuest;
    [EventMethod] public Action? SelectRetry;

    /// <summary>What is true of this quest alone. Empty if there is nothing to say.</summary>
    [PropertyName] public partial string AboutQuest { get; set; } = "";

    /// <summary>The members whom the enemies' elements beat, if they were so many that it mattered.</summary>
    [PropertyName] public partial Collection<MonsterCellContext> WeakOnes { get; }
    [PropertyName] public partial bool HasWeakOnes { get; set; }

    /// <summary>Says which elements would have beaten the enemies'. Empty if none would.</summary>
    [PropertyName] public partial string BetterElements { get; set; } = "";

    /// <summary>What else the player could change at once; empty if it isn't needed.</summary>
    [PropertyName] public partial string Hint { get; set; } = "";

    public void Blame(Opposition opposition, IEnumerable<UserMonsterModel> party)
    {
        var members = party.ToLookup(monster => opposition.MatchupOf(monster.Species.elementType));
        HasWeakOnes = members[Matchup.Weak].Count() - members[Matchup.Strong].Count() > 1; // A single one does little harm.
        if (!HasWeakOnes) return;
        WeakOnes.Refill(members[Matchup.Weak].Select(monster => new MonsterCellContext(new MonsterFacts(monster), SortType.BP)));
        if (opposition.StrongIcons is var better and not "") BetterElements = Texts.Format("RESULT_BETTER_ELEMENTS", better);
    }
}
