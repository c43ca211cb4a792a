namespace Quillmoor.Server;

/// <summary>A player's token monsters. Each belongs to a wallet, and through that to the account; the box only borrows it.</summary>
sealed class TokenMonsters(Player player)
{
    static readonly TimeSpan Settling = TimeSpan.FromDays(7);

    /// <summary>How long one that has come out of a wallet stays out of damage challenges, or players would hand it round.</summary>
    static readonly TimeSpan TradeLock = TimeSpan.FromDays(3);

    UnclaimedTokens Unclaimed => new(player.World.Database);

    /// <summary>Without those that are stars at the moment.</summary>
    public List<(UserTokenMonsterModel Token, UserMonsterModel Monster)> Held => [.. All().Where(pair => !pair.Monster.isStar)];

    /// <summary>Those, as the player sees them: a token has no number until it is issued.</summary>
    public UserTokenMonsterModel[] Tokens() => [.. Held.Select(Shown)];

    public UserTokenMonsterModel[] TokensOfStars() => [.. All().Where(pair => pair.Monster.isStar).Select(Shown)];

    public void Mint(UserMonsterModel monster)
    {
        monster.tokenId = player.Tokens.NewId();
        Register(monster, player.Profile.mainAddress);
    }

    /// <summary>Moves the leaving ones first, so that they make room for the others.</summary>
    public void Move(ulong[] intoBox, ulong[] outOfBox)
    {
        if (intoBox.Intersect(outOfBox).Any()) throw Refusal.Invalid("A monster can't go both ways.");
        player.Parties.RequireNotInParty(outOfBox);

        foreach (ulong id in outOfBox) Movable(id).isInMonsterBox = false;
        foreach (var monster in intoBox.Select(Movable).Where(monster => !monster.isInMonsterBox))
        {
            player.Box.RequireRoom();
            monster.isInMonsterBox = true;
        }
    }

    /// <summary>Takes over what waits in a wallet. The monsters keep what they have learnt, but a bond begins anew.</summary>
    public void Claim(string address)
    {
        foreach (var monster in Unclaimed.In(address).Where(player.Content.StillHas))
        {
            Unclaimed.Remove(monster);
            monster.id = (ulong)player.Monsters.NewId();
            monster.isInMonsterBox = false;
            monster.isStar = false;
            monster.isLock = false;
            monster.isNew = true;
            monster.caughtAt = WireTime.Format(player.Now);
            Lock(monster);
            Register(player.Monsters.Add(monster), address);
            player.Box.EnterInBook(monster.monsterId);
        }
    }

    public void Lock(UserMonsterModel monster) => monster.tradeLockedUntil = WireTime.Format(player.Now + TradeLock);

    /// <summary>Makes them unclaimed, before their account is deleted.</summary>
    public void LeaveInTheirWallets()
    {
        foreach (var (token, monster) in All())
            if (!GoesWithAccount(monster)) Unclaimed.Add(token.ownerAddress, monster);
    }

    /// <summary>The ids of the monsters, also behind stars, that would be gone if the account were deleted now.</summary>
    public ulong[] GoingWithAccount() => [.. All().Select(pair => pair.Monster).Where(GoesWithAccount).Select(monster => monster.id)];

    /// <summary>
    /// What an account has found is gone with it, if that lasts no week: with a new one for each try, anybody could gather all that
    /// there are.
    /// </summary>
    bool GoesWithAccount(UserMonsterModel monster)
    {
        var joined = player.Profile.joinedAt;
        var born = WireTime.Parse(monster.createdAt);
        bool cameInAWallet = born < joined || born < WireTime.Parse(monster.caughtAt);
        return player.Now - joined < Settling && !cameInAWallet;
    }

    UserTokenMonsterModel Shown((UserTokenMonsterModel Token, UserMonsterModel Monster) held)
    {
        if (held.Monster.IsIssued(player.Now)) return held.Token;
        var numberless = WireJson.Copy(held.Token);
        numberless.tokenId = 0;
        return numberless;
    }

    IEnumerable<(UserTokenMonsterModel Token, UserMonsterModel Monster)> All()
    {
        foreach (var token in player.Tokens)
            if (player.Monsters.Find(token.userMonsterId) is { } monster) yield return (token, monster);
    }

    UserMonsterModel Movable(ulong id) => player.Box.Owned(id) is { isToken: true, isStar: false } monster
        ? monster
        : throw Refusal.Invalid("Only token monsters move between a wallet and the box.");

    void Register(UserMonsterModel monster, string address)
    {
        new BondGrowth(player.Content).Begin(monster);
        player.Tokens.Add(new UserTokenMonsterModel
        {
            id = (ulong)monster.tokenId,
            tokenId = monster.tokenId,
            monsterId = monster.monsterId,
            userMonsterId = monster.id,
            ownerAddress = address,
            rarity = player.Content.Monsters.Species[monster.monsterId].rarity,
            createdChainType = ChainType.Polygon,
            currentChainType = ChainType.Polygon,
            activeAt = monster.caughtAt,
            createdAt = monster.createdAt,
            updatedAt = monster.caughtAt,
        });
    }
}
