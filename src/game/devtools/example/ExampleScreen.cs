/*
 * Builds the toys once, shares them between the shelf and a private box, and shows the box through
 * the filter. The view models only raise actions; this class answers them, and each change to the
 * box or filter reaches the page through FillList.
 */
namespace Quillmoor.Screens;

/// <summary>Plays the part that a state has in the game: it fills the view models, binds them, and answers what the player does.</summary>
public sealed class ExampleScreen
{
    const int ShelfPlaces = 3;

    static readonly ElementType[] Elements = [ElementType.Fire, ElementType.Water, ElementType.Grass];

    readonly ExampleContext page = new();
    readonly ExampleFilterContext filter = new();
    readonly List<ExampleToyContext> inBox;

    ExampleScreen()
    {
        // Elements repeat every three toys and counts alternate between 1 and 2, so the fourth
        // toy, Feather, is Fire with a count of 2.
        var toys = Enum.GetValues<ExampleToy>()
            .Select((toy, i) => new ExampleToyContext(toy, Elements[i % Elements.Length]) { Count = 1 + i % 2 }).ToList();
        page.Shelf.AddRange(toys[..ShelfPlaces]);
        inBox = toys[ShelfPlaces..];
        page.SelectFilter = filter.Open;
        page.SelectGiveAway = GiveAway;
        filter.SelectDecide = ApplyFilter;
    }

    public static void Show()
    {
        var screen = new ExampleScreen();
        var root = new SceneObject("ExampleScreen");
        Views.Load("Example", screen.page, root);
        Views.Load("ExampleFilter", screen.filter, root);
        screen.FillList();
        screen.page.Open();
    }

    void ApplyFilter()
    {
        filter.Close();
        FillList();
    }

    void GiveAway(ExampleToyContext toy)
    {
        toy.Count = Math.Max(0, toy.Count - 1);
        if (toy.Count == 0) inBox.Remove(toy);
        // The list is refilled only when the view calls done, so a toy that has run out stays
        // listed until then.
        page.PlayThanks(done: FillList);
    }

    void FillList()
    {
        page.IsFiltered = filter.IsAnySelected;
        page.Toys.Refill(inBox.Where(toy => filter.Admits(toy.Element)));
    }
}
