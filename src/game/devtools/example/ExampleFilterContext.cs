namespace Quillmoor.Screens;

/// <summary>Which elements the example's list shows; all of them while none is chosen.</summary>
public partial class ExampleFilterContext : Context
{
    [PropertyName] public partial bool FireSelected { get; set; }
    [PropertyName] public partial bool WaterSelected { get; set; }
    [PropertyName] public partial bool GrassSelected { get; set; }

    [EventMethod(Owed = true)] public Action? SelectDecide;

    public bool IsAnySelected => FireSelected || WaterSelected || GrassSelected;

    public bool Admits(ElementType element) => !IsAnySelected || element switch
    {
        ElementType.Fire => FireSelected,
        ElementType.Water => WaterSelected,
        _ => GrassSelected,
    };

    [EventMethod] void SelectFire() => FireSelected = !FireSelected;
    [EventMethod] void SelectWater() => WaterSelected = !WaterSelected;
    [EventMethod] void SelectGrass() => GrassSelected = !GrassSelected;
}
