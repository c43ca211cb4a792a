/*
 * Opens the book over auto-play without a state machine: the list fills first and then opens as a
 * window, and a chosen cell opens its page as another window under the same parent.
 */
namespace Quillmoor.Screens;

/// <summary>The monster book as a window, for leafing through while auto-play goes on behind it.</summary>
public static class DictionaryWindows
{
    extension(SystemManager hub)
    {
        public void OpenDictionaryPopUpFromAutoPlay() => hub.StartCoroutine(OpenWhenFilled(hub));

        public void OpenDictionaryPopUpDetailFromAutoPlay(DictionaryMonsterContext cell)
        {
            var page = new DictionaryMonsterDetailContext(cell) { SmallShow = true };
            page.SelectBack = page.Close;
            hub.DialogContentParent.OpenWindow(page);
        }
    }

    static IEnumerator OpenWhenFilled(SystemManager hub)
    {
        var book = new DictionaryContext(hub) { NeedBg = true, SelectMonster = hub.OpenDictionaryPopUpDetailFromAutoPlay };
        book.SelectBack = book.Close;
        // The scope covers only the loading, and ends before the window opens, even if the loading
        // throws.
        using (new ConnectingScope(hub.OverConnecting)) yield return book.GetMonsterBookList();
        hub.DialogContentParent.OpenWindow(book);
    }
}
