/*
 * Lays out a cell for each view whose name starts with VFX, less the excluded names, and replays
 * them all in rounds. Show fills the cells, doubles the time scale, loads the view and starts
 * Repeat on it, which never ends by itself.
 */
namespace Quillmoor.Screens;

/// <summary>Plays every battle effect that fits a cell over and over, side by side and at a battle's speed.</summary>
public partial class EffectSheetContext : Context
{
    const float SecondsBetween = 2.4f;

    [PropertyName] public partial Collection<EffectCellContext> Cells { get; }

    public static void Show()
    {
        var sheet = new EffectSheetContext();
        var names = ViewLibrary.Current.Files.Views.Keys.Where(name => name.StartsWith("VFX", StringComparison.Ordinal))
            .Except([.. Spectacle.EffectNames, "VFXMissile", "VFXBossFall", "VFXBossLanding", "VFXTriumph", "VFXNightfall"]);
        foreach (string name in names) sheet.Cells.Add(new EffectCellContext { Name = name });
        Time.Scale = 2;
        Views.Load("EffectSheet", sheet).StartCoroutine(sheet.Repeat());
    }

    IEnumerator Repeat()
    {
        for (int round = 0; ; round++)
        {
            yield return new WaitForSeconds(SecondsBetween);
            // The element moves on by one per cell and per round and stays within 1 to 5: cell 3
            // in round 4 gets 1 + 7 % 5 = 3.
            foreach (var (index, cell) in Cells.Index()) cell.Play((ElementType)(1 + (index + round) % 5));
        }
    }
}

/// <summary>A monster on which one effect plays.</summary>
public partial class EffectCellContext : Context
{
    [PropertyName] public partial string Name { get; set; }
    [PropertyName] public partial SceneObject? Center { get; }

    public void Play(ElementType element)
    {
        // A cell with no Center yet, or no cached effect, skips this round and is tried again in
        // the next.
        if (Center is null || VisualEffectManager.Instance.GetCache(Name) is not { } effect) return;
        effect.Model.ElementType = element;
        effect.Model.Value = 128;
        effect.PlayOn(Center);
    }
}
