/*
 * Keeps a short list of toys between 0 and 12 and a fixed list of 500 rows for the reel. Add and
 * Remove copy the list's size into Count, which guards the next change; each new toy comes from
 * NewToy, which also notes it as Newest.
 */
namespace Quillmoor.Screens;

/// <summary>A short list to change in every way, and a long one to scroll.</summary>
public sealed partial class GalleryListsContext : Context
{
    const int FirstToys = 3, MostToys = 12, LongRows = 500;

    int made;

    public GalleryListsContext()
    {
        while (Count < FirstToys) Add();
        Rows.AddRange(Enumerable.Range(1, LongRows).Select(number => new GallerySampleContext { Name = $"{number}" }));
        // The reel arrives after construction, so it is handed the rows when its property changes.
        ReelProperty.OnValueChangedEvent += _ => Reel?.UpdateData(Rows);
    }

    [PropertyName] public partial Collection<GallerySampleContext> Toys { get; }
    [PropertyName] public partial Collection<GallerySampleContext> Rows { get; }
    [PropertyName] public partial int Count { get; private set; }
    [PropertyName] public partial GallerySampleContext? Newest { get; private set; }
    [PropertyName] public partial ContextCollectionScrollView? Reel { get; }

    [EventMethod]
    void Add()
    {
        if (Count < MostToys) Toys.Add(NewToy());
        Count = Toys.Count;
    }

    [EventMethod]
    void Replace()
    {
        if (Count > 0) Toys[0] = NewToy();
    }

    [EventMethod]
    void Remove()
    {
        if (Count > 0) Toys.Remove(Toys[0]);
        Count = Toys.Count;
    }

    GallerySampleContext NewToy()
    {
        var toys = Enum.GetNames<ExampleToy>();
        // The counter never goes back on removal, so names follow their own cycle: with eight
        // toys, the tenth made (9 % 8 = 1) is Anchor.
        return Newest = new GallerySampleContext { Name = toys[made++ % toys.Length] };
    }
}
