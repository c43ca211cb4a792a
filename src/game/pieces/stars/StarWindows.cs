namespace Quillmoor.Screens;

/// <summary>The windows about stars that any screen may open.</summary>
public static class StarWindows
{
    extension(SystemManager hub)
    {
        /// <summary>Lets the player choose the stars of a saved party. The callback runs only after a save.</summary>
        public void OpenStarEquip(MonsterPartyType partyType, int partyNumber, Action? onSaveCallback) =>
            GlobalCoroutine.Run(ShowStarEquip(hub, partyType, partyNumber, onSaveCallback));

        /// <summary>Names a kind of star, which may be another player's.</summary>
        public void OpenEquippedStarDialog(int starId)
        {
            if (Caches.Master.GetStar(starId) is { } kind) hub.DialogContentParent.OpenWindow(new EquippedStarDialogContext(kind));
        }

        public void OpenStarDetail(UserStarModel userStar) => hub.OverContentParent.OpenWindow(new StarMaterialDetailContext(userStar));
    }

    // A save sends the whole party, so the window must never start from one that may be out of date.
    static IEnumerator ShowStarEquip(SystemManager hub, MonsterPartyType partyType, int partyNumber, Action? onSaveCallback)
    {
        using var connecting = new ConnectingScope();
        var parties = MonsterPartyListApi.Of(partyType);
        yield return parties.SendRequest();
        if (!parties.Succeeded) yield break;

        var stars = new StarListApi();
        yield return stars.SendRequest();
        if (!stars.Succeeded) yield break;

        hub.OverContentParent.OpenWindow(new StarEquipContext(GlobalCoroutine.Instance, partyType, partyNumber) { Saved = onSaveCallback });
    }
}
