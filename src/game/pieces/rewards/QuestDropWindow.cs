/*
 * Fetches a quest's details in a coroutine and opens them as a drop window; a failed request opens
 * nothing.
 */
namespace Quillmoor.Screens;

/// <summary>Lets any screen show what a quest can give.</summary>
public static class QuestDropWindow
{
    public static void OpenQuestDrop(this SystemManager hub, int questId) => hub.StartCoroutine(Fetch(hub, questId));

    static IEnumerator Fetch(SystemManager hub, int questId)
    {
        var show = new QuestShowDetailApi { Request = { questId = questId } };
        using (new ConnectingScope(hub.OverConnecting)) yield return show.SendRequest();
        if (!show.Succeeded) yield break;
        Log.Info($"SelectedDungeonId:{Caches.Quest.SelectedDungeonId}");

        // The dungeon is the one selected when the answer arrives, not one found from questId, so
        // the campaign marks follow that selection.
        var drops = new DropSectionContext(show.Answer, Caches.Quest.SelectedDungeonId);
        hub.DialogContentParent.OpenWindow(new QuestDropContext(drops));
    }
}
