namespace Quillmoor.Screens;

/// <summary>The world tree's page: when its next egg is ready, and the odds of what may be inside.</summary>
public sealed partial class WorldTreeEggDataContext : Context
{
    [EventMethod] public Action? SelectBack;
    [EventMethod] public Action? SelectAboutEgg;
    [EventMethod] public Action? SelectNotificationSetting;

    [PropertyName] public partial Collection<Context> EggData { get; }
    [PropertyName] public partial bool NoRaremonLeft { get; set; }
    [PropertyName] public partial bool HasRaremonEgg { get; set; }
    [PropertyName] public partial string EggTimer { get; set; } = "";
    [PropertyName] public partial bool IsNotificationOn { get; set; } = true;

    public void List(WorldTreeGetMonsterSupplyDatasResponse supply)
    {
        EggData.AddRange(WorldTreeOdds.Rows(supply));
        NoRaremonLeft = EggData.Count == 0;
    }
}

/// <summary>The head of a section of the odds, with the sum of its rows.</summary>
public sealed partial class WorldTreeProbabilityTextContext : MultiplePrefabContext
{
    [PropertyName] public partial string PROBABILITY_TEXT { get; set; } = "";
    [PropertyName] public partial string PROBABILITY { get; set; } = "";

    /// <summary>Tells the sections of token monsters apart; 0 for the items.</summary>
    [PropertyName] public partial int Rarity { get; set; }
}

/// <summary>A token monster, of which the whole world has only so many.</summary>
public sealed partial class WorldTreeEggContext : MultiplePrefabContext
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string AssetName { get; set; } = "";
    [PropertyName] public partial int Rarity { get; set; } = 1;
    [PropertyName] public partial bool IsToken { get; set; }
    [PropertyName] public partial int RemainingCount { get; set; }
    [PropertyName] public partial int SupplyLimit { get; set; }
    [PropertyName] public partial string Probability { get; set; } = "";
}

/// <summary>An ordinary monster or an item, and its odds.</summary>
public sealed partial class WorldTreeSupplyItemContext : MultiplePrefabContext
{
    [PropertyName] public partial string Name { get; set; } = "";
    [PropertyName] public partial string IconPath { get; set; } = "";
    [PropertyName] public partial string Probability { get; set; } = "";
}
