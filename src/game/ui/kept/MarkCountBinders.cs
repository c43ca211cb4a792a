/*
 * Shows a number as a row of repeated views: the base class rebuilds them on a change, and each
 * sealed binder only exposes the shared template under its own property name.
 */
namespace Quillmoor.UI;

/// <summary>Fills its element with as many copies of a mark as the value says.</summary>
public abstract class MarkCountBinder : Binder<int>
{
    protected ViewTemplate? Mark { get; set; }

    protected override void OnValueChanged(int value)
    {
        // Old marks go first, or 3 after 5 would show 8; zero, a negative value or no template
        // leaves none.
        Object.DestroyChildren();
        for (int i = 0; i < value; i++) Mark?.Build(Object);
    }
}

public sealed class UIDifficultyBinder : MarkCountBinder { public ViewTemplate? DifficultyIcon { get => Mark; set => Mark = value; } }
public sealed class UIFormationBinder : MarkCountBinder { public ViewTemplate? FormationIcon { get => Mark; set => Mark = value; } }
public sealed class UIEnemyRarityBinder : MarkCountBinder { public ViewTemplate? RarityIcon { get => Mark; set => Mark = value; } }
