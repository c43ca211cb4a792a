using Quillmoor.Desktop;

namespace Quillmoor.Tests;

/// <summary>The first visit to the lobby of ranked matches, up to the moment at which it has nothing more to tell.</summary>
static class LobbyVisit
{
    public static void GoToLobby(this TestGame game)
    {
        game.GoHome();
        game.EnterLobby();
    }

    public static void EnterLobby(this TestGame game)
    {
        game.Do("tap PvP", "wait for NextPage", "tap NextPage until it is gone");
        game.Do("wait for RatedBattle", "wait 0.5s", "tap Held if there", "wait 0.5s");
    }
}
