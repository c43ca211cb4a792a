using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The way back from the scenes that a player visits while getting a party ready.</summary>
public static class WayBack
{
    /// <param name="opener">The visited scene's argument.</param>
    public static void From(SceneType opener)
    {
        var scene = opener switch
        {
            _ when Pvp.GetIsFromPvPPartySelect() => SceneType.PvPMainMenu,
            SceneType.Party or SceneType.Quest => Quest.QuestSelect == QuestFromType.MainMenu ? SceneType.Party : SceneType.Quest,
            SceneType.PvPMainMenu or SceneType.EventArenaTop => opener,
            _ => SceneType.MainMenu,
        };
        Hub.GoTo(scene, scene == SceneType.Party ? SceneType.MainMenu : null);
    }
}
