using static Quillmoor.Api.Caches;

namespace Quillmoor.Shell;

public sealed partial class SystemManager
{
    /// <summary>An empty item box, for the caller to fill and open.</summary>
    public ItemBoxDialogContext CreateItemBoxContext() => OverContentParent.AddWindow(new ItemBoxDialogContext());

    /// <summary>Shows every item of the game, first those that the player holds. None can be used from here.</summary>
    public void OnSelectItemBox()
    {
        Log.Info(nameof(OnSelectItemBox));
        var box = CreateItemBoxContext();
        box.Hint = Texts.Get("ITEMS_USE");
        box.Show(ShellTexts.ItemBoxTitle, ItemBoxContentContext.Of);
    }

    public void OnSelectEvolutionItemBox()
    {
        var box = new EvolutionItemBoxContext();
        box.Fill();
        OverContentParent.OpenWindow(box).OnRefetched(box.Fill);
    }

    /// <summary>Lets the player pick one of the choices; <paramref name="onCloseCallback"/> runs only if they pick none.</summary>
    public void OpenSelectItemList(
        string title, IEnumerable<SelectItemContext> itemList, Action? onCloseCallback = null, Context? opener = null)
    {
        var list = new SelectItemListContext { Title = title, OnSelectCloseEvent = onCloseCallback };
        list.SelectItemList.AddRange(itemList);
        list.IsLong = list.SelectItemList.Count > SelectItemListContext.MostWithoutScrolling;
        (opener?.WindowLayer ?? OverContentParent).OpenWindow(list);
    }
}
