namespace Quillmoor.Server;

/// <summary>What a league's page lists, as the wire has it: ranking rows, friends, past matches and reward bands.</summary>
sealed class LeagueLists(League league)
{
    Player Player => league.Player;

    GameContent Content => Player.Content;

    int Places => league.Terms.Teams.Parties * PartyLineup.MonsterNumber;

    public RankingModel[] Rows(Page<Standing> page) => Array.ConvertAll(page.Rows, standing =>
    {
        // Whoever has no place yet still has a rate.
        int rate = standing.Place > 0 ? standing.Score : league.RateOf(standing.Person);
        return new RankingModel
        {
            ranking = standing.Place,
            userName = standing.Person.NameFor(Player),
            rate = rate,
            color = league.CrownOf(rate),
            partyList = PartiesOf(standing.Person),
            isOwn = standing.Person.Id == Player.Id,
        };
    });

    public RankingPartyModel[] PartiesOf(IPerson person) => Array.ConvertAll(league.Terms.PartyTypes, type => new RankingPartyModel
    {
        partyType = type,
        partyMonsterIdList = TeamShown(person, type).Species[..Places],
    });

    public PvpFriendListUserModel[] Friends() => [.. Player.Friends.All.Select(FriendRow).OrderByDescending(friend => friend.rate)];

    public PvpFriendListUserModel FriendRow(IPerson person) => new()
    {
        id = person.WireId,
        name = person.NameFor(Player),
        rate = league.RateOf(person),
        leaderMonsterId = person.LeaderSpecies,
        partyList = PartiesOf(person),
    };

    public BattleSeasonLogModel[] Log(bool ofAttacks) =>
        Array.ConvertAll(ofAttacks ? league.Record.attacks : league.Record.defences, Describe);

    public TAnswer RewardsInto<TAnswer>(TAnswer answer) where TAnswer : RewardInfoResponse
    {
        PvpRewardInfoModel[] bands = [.. Content.Matches.BandsOf(league.Terms.Contest).Select(Describe)];
        answer.allRewardData = bands;
        answer.rewardItemList = [.. bands.SelectMany(band => band.rewardItemList).DistinctBy(cell => cell.id)];
        answer.tokenMonsterSupplyData = [.. bands.SelectMany(band => band.tokenMonsterSupplyData).DistinctBy(token => token.monsterId)];
        return answer;
    }

    /// <summary>The evolution items among the drops, which are listed apart with their chances.</summary>
    public static EventArenaSpecialDropModel[] SpecialDrops(IEnumerable<Drop> drops) =>
    [
        .. drops.Where(drop => drop.IsSpecial).Select((drop, index) => new EventArenaSpecialDropModel
        {
            id = index + 1,
            evolutionItemId = drop.Reward.Id,
            dropPpb = drop.Ppb,
        }),
    ];

    Team TeamShown(IPerson person, MonsterPartyType type) =>
        (type == league.Terms.DefenceType ? league.DefenceOf(person) : null) ?? person.TeamOf(type, league.Terms.Teams);

    BattleSeasonLogModel Describe(LoggedMatch match) => new()
    {
        targetUserName = Player.Reads(match.nameJP, match.nameEN),
        targetRate = match.rate,
        color = league.CrownOf(match.rate),
        result = match.isCancelled ? BattleSeasonLogModel.Cancelled : match.won ? PvPResultType.WON : PvPResultType.LOST,
        diffRate = match.rateChange,
        partyMonsterIdList = [.. match.species.Take(Places).Select(id => Content.Monsters.Species.Has(id) ? id : 0)],
        createdAt = WireTime.Format(match.time),
        secondsElapsed = match.seconds,
    };

    PvpRewardInfoModel Describe(RewardBand band)
    {
        var shown = new DropDisplay(Player);
        var drops = league.RewardsOf(band);
        int eggs = drops.Count(drop => drop.Reward.Kind == GameObjectType.Monster);
        return new PvpRewardInfoModel
        {
            maxRate = band.maxRate,
            rewardItemList = Array.ConvertAll(shown.Cells(drops.Where(drop => !drop.IsSpecial)), WithEggIcon),
            eventMonsters = shown.Monsters(drops),
            tokenMonsterSupplyData = shown.Tokens(drops, eggs),
            specialDropList = SpecialDrops(drops),
        };
    }

    // This page takes an egg's picture from the reward's row, which others share.
    RewardItemModel WithEggIcon(RewardItemModel cell)
    {
        if (cell.gameObjectType != GameObjectType.Egg) return cell;
        var own = WireJson.Copy(cell);
        own.iconAssetName = Content.Items.EggsByRarity.First(egg => egg.id == cell.gameObjectId).iconAssetName;
        return own;
    }
}
