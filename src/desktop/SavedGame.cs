using Quillmoor.Api;
using Quillmoor.Engine;
using Quillmoor.Screens;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>
/// The player's login lies in the preferences and the account in the server's database. Either may be lost, damaged or of another day than
/// the other, so each start sees to it that the two belong together, and has the title tell of whatever was wrong.
/// </summary>
static class SavedGame
{
    /// <summary>Set when the login was found missing, until the player deletes the data. It counts only while there is no login.</summary>
    const string LoginIsLost = "LoginIsLost";

    /// <returns>The server, which has started anew if only a spare copy of its database has the login's account.</returns>
    public static LocalServer Match(LocalServer server, ServerSettings settings)
    {
        var login = SaveData.Instance.UserData;
        if (login.PrivateKeys.Length == 0) LookForLostLogin(server);
        else if (!HasAccount(login) && !SaveData.Instance.TryOlderLogin(HasAccount))
        {
            server.Dispose();
            server = LocalServer.Start(settings with { Wallet = login.GetWallet(0).GetPublicAddress() });
            RestoreNotice.Instance.IsAccountMissing = !HasAccount(login);
        }

        RestoreNotice.Note(server.RestoredFrom, server.IsIncomplete);
        return server;

        // The main address is known at once, while that of a key takes a moment to work out.
        bool HasAccount(UserData user) => server.HasAccount(user.MainAddress) || server.HasAccount(user.GetWallet(0).GetPublicAddress());
    }

    /// <summary>A player who has deleted the data has a file of preferences, and no copy that still has the login.</summary>
    static void LookForLostLogin(LocalServer server)
    {
        bool hasAccounts = server.HasAccounts;
        RestoreNotice.Instance.IsAccountMissing = Repairs.Current.HasLackedCopy && !hasAccounts;
        bool isLost = hasAccounts && (Preferences.AreNew || Repairs.Current.HasLackedCopy || Preferences.GetBool(LoginIsLost));
        if (isLost) Preferences.SaveBool(LoginIsLost, true);
        Repairs.Current.HasLackedCopy = isLost;
    }
}
