/*
 * Checks the credentials of whoever signs in and opens, extends and closes accounts. A wallet
 * address leads to its owner through the transaction's Wallets, and an account can have several.
 * Checks refuse by throwing a Refusal, so returning at all means success. Find, Create, AddWallet
 * and Delete check nothing themselves; a caller has to verify first.
 */
namespace Quillmoor.Server;

/// <summary>Who may come in, and what a new player finds.</summary>
sealed class Accounts(Transaction transaction)
{
    /// <summary>Refuses whoever does not hold the key of that address, or lacks this installation's client key.</summary>
    public void Verify(string address, string password, string clientKey, ErrorType otherwise)
    {
        // The client key comes first, so a wrong one sends the player back to the title whatever
        // the password; only a wrong password is answered with the caller's own error.
        VerifyClient(clientKey);
        VerifySignature(address, password, otherwise);
    }

    public void VerifyClient(string clientKey)
    {
        if (clientKey != transaction.World.Keys.ClientKey)
            throw new Refusal(ErrorType.BackToTitle, ServerErrorCode.WrongClientKey, "Wrong client key.");
    }

    public void VerifySignature(string address, string password, ErrorType otherwise)
    {
        if (!WalletPassword.Verify(transaction.World.Settings.PasswordPrefix, address, password))
            throw new Refusal(otherwise, ServerErrorCode.WrongPassword, "The password is not this address's.");
    }

    /// <summary>
    /// Null for an address that no account has, which is when Create applies.
    /// </summary>
    public Player? Find(string address) => transaction.Wallets.FindOwner(address) is { } owner ? transaction.Player(owner) : null;

    /// <summary>
    /// The player is added first because the wallet entry needs their id. The address is registered
    /// before its token monsters are claimed, as in AddWallet.
    /// </summary>
    public Player Create(string name, string address, StartingKit kit)
    {
        var player = transaction.AddPlayer();
        transaction.Wallets.Add(address, player.Id);
        player.Profile.name = name;
        player.Profile.mainAddress = address;
        player.Profile.hatchesReportedAt = transaction.Now;
        new CatchUp(player).Run();
        Equip(player, kit);
        player.TokenMonsters.Claim(address);
        player.News.Notify(player.Texts.Get("NOTICE_WELCOME", name));
        return player;
    }

    public void AddWallet(Player player, string address)
    {
        transaction.Wallets.Add(address, player.Id);
        player.TokenMonsters.Claim(address);
    }

    public void Delete(Player player)
    {
        // Has to happen while the account still exists, since it works on the player's own token
        // monsters.
        player.TokenMonsters.LeaveInTheirWallets();
        transaction.DeletePlayer(player);
    }

    static void Equip(Player player, StartingKit kit)
    {
        // The party is lined up from the monsters as the box returns them, in the kit's order, so
        // they must be added before it.
        var monsters = Array.ConvertAll(kit.monsters, monster => player.Box.Add(monster.MonsterId, monster.Level));
        player.Parties.Line(MonsterPartyType.Quest, number: 1, monsters);
        foreach (var reward in kit.belongings) player.Belongings.Give(reward);
        foreach (var reward in kit.presents) player.PresentBox.Send(reward, player.Texts.Get("PRESENT_FIRST_DAY"), keeps: null);
        player.EggField.Plant(kit.firstEgg);
    }
}
