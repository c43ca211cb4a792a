namespace Quillmoor.Screens;

/// <summary>The receipt for several presents at once: a message under their pictures.</summary>
public sealed partial class PresentsTakenContext : CommonDialogContext
{
    const int MostInARow = 5;

    public PresentsTakenContext(IEnumerable<PresentContext> taken)
    {
        Gifts.AddRange(taken.GroupBy(present => present.IconPathName)
            .Select(alike => new TakenGiftContext { IconPathName = alike.Key, Amount = alike.Sum(present => present.Amount) }));
        Columns = EvenRows.Columns(Gifts.Count, MostInARow);
        YES = Texts.Get("OK");
        Select = Close;
    }

    [PropertyName] public partial Collection<TakenGiftContext> Gifts { get; }
    [PropertyName] public partial int Columns { get; set; } = MostInARow;
}

/// <summary>All that was taken of one thing.</summary>
public sealed partial class TakenGiftContext : Context
{
    [PropertyName] public partial string IconPathName { get; set; } = "";
    [PropertyName] public partial int Amount { get; set; }
}
