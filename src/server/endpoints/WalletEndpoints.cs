namespace Quillmoor.Server;

/// <summary>The account's wallets, and the token monsters in them.</summary>
sealed class WalletEndpoints(Player player)
{
    Wallets Wallets => player.Transaction.Wallets;

    [Get("/user/getWalletAddressList")]
    public UserGetWalletAddressListResponse List()
    {
        // Only the profile asks for this.
        player.Missions.Count(MissionActionType.OpenProfile);
        return new()
        {
            userWalletAddresses = Addresses(),
            userTokenMonsters = player.TokenMonsters.Tokens(),
            userTokenStars = player.TokenMonsters.TokensOfStars(),
            goingWithAccount = player.TokenMonsters.GoingWithAccount(),
        };
    }

    [Post("/user/addWallet")]
    public ImportWalletResponse Add(ImportWalletRequest request)
    {
        var accounts = new Accounts(player.Transaction);
        accounts.VerifySignature(request.mainAddress, request.mainAddressKey, ErrorType.Notify);
        accounts.VerifySignature(request.newAddress, request.newAddressKey, ErrorType.Notify);
        if (Wallets.FindOwner(request.mainAddress) != player.Id) throw Refusal.Invalid("The main wallet is not this player's.");

        long? owner = Wallets.FindOwner(request.newAddress);
        if (owner == player.Id) return new() { alreadyExists = true };
        if (owner is not null) throw Refusal.Notify(RefusalCode.WalletOfAnotherAccount, "The wallet is another player's.");

        accounts.AddWallet(player, request.newAddress);
        return new();
    }

    [Get("/token/getUserTokenMonsterList")]
    public TokenGetUserTokenMonsterListResponse Tokens()
    {
        // The window that evolves a token monster asks for this too. The two can't be told apart.
        player.Missions.Count(MissionActionType.OpenWallet);
        return new()
        {
            userWalletAddresses = Addresses(),
            userTokenMonsters = player.TokenMonsters.Tokens(),
            userMonsters = [.. player.TokenMonsters.Held.Select(held => held.Monster)],
        };
    }

    [Post("/token/updateUserTokenMonsterList")]
    public TokenUpdateUserTokenMonsterListResponse Move(TokenUpdateUserTokenMonsterListRequest request)
    {
        player.TokenMonsters.Move(request.inUserMonsterIds, request.outUserMonsterIds);

        // All of them: another device may have moved some.
        return new() { userMonsters = [.. player.TokenMonsters.Held.Select(held => held.Monster)], user = player.User() };
    }

    [Get("/monster/userTokenMonsterList")]
    public TokenMonsterListResponse Search(TokenMonsterListRequest request)
    {
        var page = new TokenSearch(player.Transaction, request).Run();
        return new() { userMonsters = page.Rows, currentPageNum = page.Number, maxPageNum = page.Last };
    }

    UserWalletAddressModel[] Addresses() =>
    [
        .. Wallets.Of(player.Id).Select(address =>
            new UserWalletAddressModel { address = address, isMain = address == player.Profile.mainAddress }),
    ];
}
