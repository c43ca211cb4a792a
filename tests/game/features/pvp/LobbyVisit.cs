using Quillmoor.Desktop;

namespace Quillmoor.Tests;

static class LobbyVisit
{
    /// <summary>The first visit, up to the moment at which the lobby has nothing more to tell.</summary>
    public static void GoToLobby(this TestGame game)
    {
        game.GoHome();
        game.Do("tap PvP", "wait for NextPage", "tap NextPage until it is gone", "wait for RatedBattle", "wait 0.5s", "tap Held if there");
        game.Do("wait 0.5s");
    }
}
