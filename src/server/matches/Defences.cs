namespace Quillmoor.Server;

/// <summary>Being attacked: by accounts, as it happens, and by made-up players, which is worked out when the player looks.</summary>
sealed class Defences(League league)
{
    const int MostInOneAbsence = 3;
    const int LookedAtEachWay = 6;

    /// <summary>As in real battles, a team that is stronger by a tenth holds against four attacks in five.</summary>
    const double Steepness = 14;

    static readonly TimeSpan BetweenAttacks = TimeSpan.FromHours(8);

    Player Player => league.Player;

    /// <summary>Moves the defender's rate, and if they have an account, writes the match into their log.</summary>
    public void Enter(IPerson defender, LoggedMatch match)
    {
        if (match.rateChange != 0) match.rateChange = league.MoveRate(defender, match.rateChange);
        if (Player.Transaction.People.FindAccount(defender.Id) is not { } account) return;

        var record = league.RecordOf(account);
        record.defences = match.AddedTo(record.defences);
        record.untoldDefenceRate += match.rateChange;
    }

    /// <summary>What defending has added to the rate since the player last read of it; 0 if it has lost as much.</summary>
    /// <param name="read">As in a <see cref="NoticeRequest"/>.</param>
    public int UntoldGain(int read)
    {
        var record = league.Record;
        record.untoldDefenceRate -= Math.Max(0, read);
        LetRivalsAttack();
        int gain = Math.Max(0, record.untoldDefenceRate);
        record.untoldDefenceRate = read < 0 ? 0 : gain;
        return gain;
    }

    /// <summary>The server fights no battles: the stronger team is the likelier to win.</summary>
    public void SimulateAttack(DateTime time)
    {
        double Luck(string topic) => FixedChance.Of(topic, Player.Id ^ Player.World.Secret, time.Ticks);

        var own = Player.AsPerson;
        int rate = league.Rate;
        var rivals = league.Ladder.Near(rate, LookedAtEachWay).Where(person => person.IsMadeUp).ToList();
        if (rivals.Count == 0 || league.DefenceOf(own) is not { } defence) return;

        var attacker = rivals[(int)(Luck("attacker") * rivals.Count)];
        var attack = attacker.TeamOf(league.Terms.AttackTypes[0], league.Terms.Teams);
        bool held = Luck("defence") < 1 / (1 + Math.Pow((double)attack.Strength / defence.Strength, Steepness));
        int attackerRate = league.RateOf(attacker);
        var change = RateChange.Of(attackerRate, rate, attackerWon: !held);
        league.MoveRate(attacker, change.Attacker);
        Enter(own, new LoggedMatch
        {
            nameJP = attacker.NameJP,
            nameEN = attacker.NameEN,
            rate = attackerRate,
            species = attack.Species,
            won = held,
            rateChange = change.Defender,
            time = time,
            seconds = (int)double.Lerp(40, 200, Luck("length")),
        });
    }

    void LetRivalsAttack()
    {
        var record = league.Record;
        if (!league.Terms.Run.IsOpen(Player.Now) || league.Ladder.ScoreOf(Player.AsPerson) is null) return;
        if (record.attackedAt == default || record.attackedAt > Player.Now) record.attackedAt = Player.Now;

        int due = Math.Min(MostInOneAbsence, (int)((Player.Now - record.attackedAt) / BetweenAttacks));
        for (int attack = due; attack > 0; attack--)
        {
            double ago = attack - FixedChance.Of("hour of attack", Player.Id ^ Player.World.Secret, Player.Now.Ticks, attack);
            SimulateAttack(Player.Now - ago * BetweenAttacks);
        }
        if (due > 0) record.attackedAt = Player.Now;
    }
}
