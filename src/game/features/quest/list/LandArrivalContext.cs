namespace Quillmoor.Screens;

/// <summary>A land that the player reaches for the first time: some of those who live there say hello, before its quests are listed.</summary>
public sealed partial class LandArrivalContext : AwaitedContext
{
    const int MostDwellers = 4;

    /// <param name="quests">Whoever waits in the first of them lives there.</param>
    /// <param name="land">As the pictures call it.</param>
    /// <param name="name">As the player reads it.</param>
    public LandArrivalContext(IEnumerable<QuestContext> quests, string land, string name)
    {
        Land = land;
        Name = name;
        foreach (var (place, asset) in quests.Select(quest => quest.AssetPath).Distinct().Take(MostDwellers).Index())
            Dwellers.Add(new LandDwellerContext(asset, place));
    }

    [PropertyName] public partial string Land { get; set; }
    [PropertyName] public partial string Name { get; set; }
    [PropertyName] public partial Collection<LandDwellerContext> Dwellers { get; }

    /// <summary>From when they have seen who comes.</summary>
    [PropertyName] public partial bool AreGlad { get; set; }

    [EventMethod] void Greet() => AreGlad = true;

    // A second tap cuts the first way out short, and must not close the page twice.
    [EventMethod]
    void GoOn() => Leave(() =>
    {
        if (KeepWaiting) Close();
    });

    /// <summary>Draws back from the landmark, until the land is seen as behind its quests.</summary>
    [ViewEvent] private partial void Leave(Action done);
}

/// <summary>One of the monsters that live in a land.</summary>
/// <param name="asset">Its picture.</param>
/// <param name="place">Where it stands, from 0: the view has a place for each number.</param>
public sealed partial class LandDwellerContext(string asset, int place) : Context
{
    [PropertyName] public partial string AssetPath { get; set; } = asset;
    [PropertyName] public partial int Place { get; set; } = place;
}
