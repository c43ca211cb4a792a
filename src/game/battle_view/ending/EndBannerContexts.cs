namespace Quillmoor.Screens;

/// <summary>The banner over a won battle.</summary>
public sealed partial class IngameClearContext : Context
{
    /// <summary>A challenge ends with this banner even when the whole party has fallen, so it has words of its own.</summary>
    [PropertyName] public partial bool IsChallenge { get; set; }

    /// <summary>Another player's parties have been beaten, not a quest.</summary>
    [PropertyName] public partial bool IsDuel { get; set; }

    /// <summary>The name of the land whose last quest this was; mostly there is none.</summary>
    [PropertyName] public partial string Land { get; set; } = "";

    /// <summary>The player has seen enough.</summary>
    public bool IsOver { get; private set; }

    public override void Open()
    {
        IsOver = false;
        base.Open();
    }

    [EventMethod] void SelectNext() => IsOver = true;
}

/// <summary>The banner over a lost quest.</summary>
public sealed class IngameLoseContext : Context;
