namespace Quillmoor.Server;

/// <summary>The account's wallets, and the token monsters in them.</summary>
sealed class WalletEndpoints(Player player)
{
    Wallets Wallets => player.Visit.Wallets;

    [Get("/user/getWalletAddressList")]
    public UserGetWalletAddressListResponse List() => new() { userWalletAddresses = Addresses(), userTokenMonsters = [.. player.Tokens] };

    [Post("/user/addWallet")]
    public ImportWalletResponse Add(ImportWalletRequest request)
    {
        var accounts = new Accounts(player.Visit);
        accounts.VerifySignature(request.mainAddress, request.mainAddressKey, ErrorType.Notify);
        accounts.VerifySignature(request.newAddress, request.newAddressKey, ErrorType.Notify);
        if (Wallets.FindOwner(request.mainAddress) != player.Id) throw Refusal.Invalid("The main wallet is not this player's.");
        if (Wallets.FindOwner(request.newAddress) is not null) return new() { alreadyExists = true };

        Wallets.Add(request.newAddress, player.Id);
        return new();
    }

    [Get("/token/getUserTokenMonsterList")]
    public TokenGetUserTokenMonsterListResponse Tokens() => new()
    {
        userWalletAddresses = Addresses(),
        userTokenMonsters = [.. player.Tokens],
        userMonsters = [.. player.Tokens.Select(token => player.Box.Owned(token.userMonsterId))],
    };

    [Post("/token/updateUserTokenMonsterList")]
    public TokenUpdateUserTokenMonsterListResponse Move(TokenUpdateUserTokenMonsterListRequest request)
    {
        var inParties = player.SavedParties.SelectMany(party => party.userMonsterIds);
        if (request.outUserMonsterIds.Intersect(inParties).Any())
            throw Refusal.Notify(RefusalCode.MonsterInParty, "A party needs this monster.");

        foreach (ulong id in request.outUserMonsterIds) Token(id).isInMonsterBox = false;
        foreach (var monster in request.inUserMonsterIds.Select(Token).Where(monster => !monster.isInMonsterBox))
        {
            player.Box.InsistOnRoom();
            monster.isInMonsterBox = true;
        }
        return new() { userMonsters = [.. player.Monsters.Changed], user = player.User() };
    }

    UserMonsterModel Token(ulong id) =>
        player.Box.Owned(id) is { isToken: true } monster ? monster : throw Refusal.Invalid("Only token monsters can leave the box.");

    UserWalletAddressModel[] Addresses() =>
    [
        .. Wallets.Of(player.Id).Select(address =>
            new UserWalletAddressModel { address = address, isMain = address == player.Profile.mainAddress }),
    ];
}
