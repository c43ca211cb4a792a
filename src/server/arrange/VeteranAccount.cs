/*
 * Finds the veteran by the address of a wallet whose key is among the world's keys, or else
 * creates the account and gives it a past. FindOrCreate therefore leads to the same player each
 * time, and only a newly created one goes through Live. Live runs its steps in order on the one
 * player: parties, stars, bonds, wallet and dungeons, then VeteranSocialHistory for friends and
 * leagues, then rewards and stamina.
 */
namespace Quillmoor.Server;

/// <summary>What a client needs in its save data to log in as the veteran.</summary>
public sealed class VeteranLogin(string privateKey, string address, string name, long userId)
{
    public string PrivateKey => privateKey;
    public string Address => address;
    public string Name => name;
    public long UserId => userId;
}

/// <summary>A player who has been here a while and owns something of everything, so that every screen has something to show.</summary>
sealed class VeteranAccount(Player player)
{
    const string Name = "Rowan";
    const int DungeonsCompleted = 2;
    const int EggsHatched = 14;
    const int DaysHere = 16;

    // The first fits the leader of the second party; the twins can be fed to each other.
    static readonly int[] StarKinds = [12, 9, 9];

    public static VeteranLogin FindOrCreate(Transaction transaction)
    {
        var wallet = new QuillmoorWallet(transaction.World.Keys.VeteranWallet);
        string address = wallet.GetPublicAddress();
        var accounts = new Accounts(transaction);
        // The right side runs only if nobody has this address, so an existing veteran is returned
        // as they are, with nothing given twice.
        var player = accounts.Find(address)
            ?? new VeteranAccount(accounts.Create(Name, address, transaction.World.Content.Kit(StartingKit.Veteran))).Live();
        // Name and id are read from the player, since one found here may no longer bear the name
        // they were created with.
        return new VeteranLogin(wallet.PrivateKey, address, player.Profile.name, player.Id);
    }

    Player Live()
    {
        player.Profile.joinedAt = player.Now.AddDays(-DaysHere);
        player.Profile.askedOnDay = GameDay.Of(player.Now);
        FormParties();
        MakeStars();
        GrowBonds();
        AddWallet();
        ClearDungeons();
        new VeteranSocialHistory(player).Create();
        player.HatchCount.CountUpTo(2 * EggsHatched, EggsHatched);
        foreach (var item in player.Content.Items.Items) player.Belongings.Give(new Reward(GameObjectType.Item, item.id, 5));
        foreach (var item in player.Content.Items.EvolutionItems)
            player.Belongings.Give(new Reward(GameObjectType.EvolutionItem, item.id, 20));
        player.PresentBox.Send(new Reward(GameObjectType.Gem, 0, 100), new("お早めにどうぞ", "Don't keep it waiting"), TimeSpan.FromDays(3));
        // Takes the present at the end of the waiting list; Last would throw on an empty one, so
        // the sending comes first.
        player.PresentBox.Receive([player.PresentBox.Waiting.Last().id]);
        player.Stamina.Set(player.Stamina.Maximum);
        return player;
    }

    void FormParties()
    {
        // Cuts the monsters into teams in their present order. Three teams are used below, so the
        // veteran's kit must hold more than twice MonsterNumber monsters; the third team may be
        // short.
        var teams = player.Monsters.Chunk(UserMonsterPartyModel.MonsterNumber).ToList();
        player.Parties.Line(MonsterPartyType.Quest, number: 2, teams[1]);
        for (int number = 1; number <= 3; number++) player.Parties.Line(MonsterPartyType.PvpAttack1, number, teams[number - 1]);
        player.Parties.Link(MonsterPartyType.PvpDefense);

        foreach (var monster in player.Monsters.SkipLast(3)) monster.isNew = false;
        foreach (var monster in teams[0]) monster.isLock = true;
    }

    void MakeStars()
    {
        // Kinds that the content lacks are passed over. Kind 9 is listed twice and so makes two
        // stars.
        foreach (int kind in StarKinds.Where(player.Content.Monsters.Stars.Has)) new StarBox(player).Add(kind).isNew = false;
        // Puts the first star into the last quest party, or 0 if no star could be made.
        player.Parties.Of(MonsterPartyType.Quest).Last().equippedUserStarEvolutionMonsterId1 = player.Stars.FirstOrDefault()?.id ?? 0;
    }

    // The last of them has only just come.
    void GrowBonds()
    {
        // Only token monsters are dated back, 16 days, and the last of them keeps its dates.
        foreach (var monster in player.Monsters.Where(monster => monster.isToken).SkipLast(1))
            monster.bornAt = monster.caughtAt = WireTime.Format(player.Now.AddDays(-DaysHere));
        // Must follow the change of dates, so that the bonds are worked out from the earlier ones.
        new Bonds(player).CatchUp();
    }

    // A second wallet, which seems to have brought the latest token monster along.
    void AddWallet()
    {
        string address = new QuillmoorWallet().GetPublicAddress();
        new Accounts(player.Transaction).AddWallet(player, address);
        // Without a token the second wallet is still added, but there is nothing to hand over to
        // it.
        if (player.Tokens.LastOrDefault() is not { } latest) return;
        latest.ownerAddress = address;
        player.TokenMonsters.Lock(player.Box.Owned(latest.userMonsterId));
    }

    void ClearDungeons()
    {
        var tables = player.Content.Quests;
        // Takes the first two main dungeons, or fewer if there are no more, and counts each of
        // their quests as cleared once.
        foreach (var dungeon in tables.DungeonsOf(DungeonType.Main).Take(DungeonsCompleted))
        {
            player.QuestLog.ReadWarning(dungeon);
            foreach (var quest in tables.QuestsOf(dungeon.row.id)) player.QuestLog.CountClear(quest);
        }
    }
}
