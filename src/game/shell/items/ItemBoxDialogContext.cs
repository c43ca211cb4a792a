namespace Quillmoor.Shell;

/// <summary>A list of items. Whoever opens it decides which of them can be used, and what using one does.</summary>
public sealed partial class ItemBoxDialogContext : Context
{
    /// <summary>Runs when the player closes the box, not when its owner does.</summary>
    public Action? SelectClose;

    [PropertyName] public partial Collection<ItemBoxContentContext> Items { get; }
    [PropertyName] public partial string Title { get; set; } = "";
    [PropertyName] public partial string EmptyText { get; set; } = "";

    /// <summary>Over the items, where none can be used: where they can be.</summary>
    [PropertyName] public partial string Hint { get; set; } = "";
    [PropertyName] public partial bool IsEmpty { get; set; }

    /// <summary>Opens the box with these items in the order of their table, first those that the player holds. It stays true to them.</summary>
    public void Show([TextKey] string titleKey, Func<ItemModel, ItemBoxContentContext?> cellOf)
    {
        Title = Texts.Get(titleKey);
        EmptyText = Texts.Get(ShellTexts.NoItems);
        Fill(cellOf);
        Open();
        this.OnRefetched(() => Fill(cellOf));
    }

    void Fill(Func<ItemModel, ItemBoxContentContext?> cellOf)
    {
        var chosen = Items.ToDictionary(cell => cell.ItemId, cell => cell.UseAmount);
        var cells = Caches.Master.GetItems().OrderBy(item => item.displayOrder).Select(cellOf).OfType<ItemBoxContentContext>();
        Items.Renew(cells.OrderByDescending(cell => cell.DoesHave));
        foreach (var cell in Items) cell.ChooseAgain(chosen.GetValueOrDefault(cell.ItemId));
        IsEmpty = Items.Count == 0;
    }

    [EventMethod("SelectClose")]
    void OnSelectClose()
    {
        Close();
        SelectClose.SafeInvoke();
    }
}
