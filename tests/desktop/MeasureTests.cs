using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public class MeasureTests
{
    /// <summary>Otherwise `bench binding` stops with the next change of the view, and nobody notices until it is needed.</summary>
    [Fact]
    public void The_cell_that_is_made_by_hand_has_all_that_the_view_has() => BindingMeasure.CheckLikeness();
}
