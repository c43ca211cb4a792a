namespace Quillmoor.Screens;

/// <summary>What the screen of every battle has: the field, the log, the turn counter, and the player's tap to go on.</summary>
public abstract partial class BattleHudContext : Context
{
    [PropertyName] public partial BattleFieldContext Field { get; set; } = new();

    /// <summary>What leaves the screen to the field as the battle ends: the counters above, and the sheet with the switches below.</summary>
    [PropertyName] public partial SceneObject? Counters { get; }
    [PropertyName] public partial SceneObject? Sheet { get; }

    [PropertyName] public partial int RemainingTurn { get; set; }
    [PropertyName] public partial int LimitTurn { get; set; }

    /// <summary>Newest on top.</summary>
    [PropertyName] public partial Collection<Context> LogContents { get; }

    [PropertyName] public partial bool IsAuto { get; set; }
    [PropertyName] public partial bool IsSkip { get; set; }

    /// <summary>The battle has waited for a tap so long that it says so.</summary>
    [PropertyName] public partial bool ShowTapButton { get; set; }

    /// <summary>The plate of the unit that the player points at, whose states are named.</summary>
    [PropertyName] public partial MonsterStatusContext PointedAt { get; set; } = new();

    /// <summary>The player has tapped to go on, and no pause has used that yet.</summary>
    public bool IsClick { get; set; }

    /// <summary>Pauses end without a tap. Behind the result of auto-play, the battle waits.</summary>
    public bool GoesOnByItself => IsAuto && ShellServices.AutoPlay is not { ShowsResult: true };

    /// <summary>Finds the plate of the unit at a point of the screen.</summary>
    public Func<Vector2, MonsterStatusContext?>? PlateAt { get; set; }

    public void PointAt(Vector2? point)
    {
        var plate = point is { } place ? PlateAt?.Invoke(place) : null;
        if (plate != PointedAt) PointedAt.NamesStates = false;
        if (plate is null) return;
        PointedAt = plate;
        plate.NamesStates = true;
    }

    public bool TakeClick()
    {
        bool wasClicked = IsClick;
        IsClick = false;
        return wasClicked;
    }

    [EventMethod] protected void SelectClick() => IsClick = true;
}
