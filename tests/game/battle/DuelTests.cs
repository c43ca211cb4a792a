/*
 * Fights whole duels between parties of one monster and checks both the lines told on the way and
 * who wins. Fight builds a Duel from two strings of letters, ties it to an InstantScreen and runs
 * the duel's routine to its end in one call. Results travel through the queue of the shared
 * Context: the screen drains it, carries out the party changes and keeps what it saw in Told and
 * Results. Tests steer a duel by the screen's hooks, by Context.LimitTeamTurn and by Luck, which
 * must be set before the routine runs.
 */
namespace Quillmoor.Tests;

/// <summary>Whole duels without a screen. A party is one monster, which is written as a letter: see <see cref="Side"/>.</summary>
public sealed class DuelTests : BattleTest
{
    /// <summary>
    /// Both sides are emptied because each duel brings its own parties. Six team turns are the
    /// limit unless a test lowers it before calling Fight.
    /// </summary>
    public DuelTests()
    {
        Context.Reset(BattleSide.Player);
        Context.Reset(BattleSide.Enemy);
        Context.LimitTeamTurn = 6;
    }

    /// <summary>
    /// S fells one party a team turn, so under the limit of six the last of seven w parties still
    /// stands and the duel is lost. In wS against mw, m fells the w, then S comes in and clears
    /// both enemies. With no party on our side the duel is lost even if the enemy has none either.
    /// </summary>
    [Theory]
    [InlineData("S", "www", true, "Enemy 1 beaten; Enemy 2 comes; Enemy 2 beaten; Enemy 3 comes; Enemy 3 beaten")]
    [InlineData("w-w", "S", false, "Player 1 beaten; Player 3 comes; Player 3 beaten")]
    [InlineData("wS", "mw", true, "Player 1 beaten; Player 2 comes; Enemy 1 beaten; Enemy 2 comes; Enemy 2 beaten")]
    [InlineData("S", "", true, "")]
    [InlineData("", "", false, "")]
    [InlineData("ww", "ww", false, "")]
    [InlineData("S", "wwwwwww", false, "Enemy 6 beaten")]
    public void A_duel_goes_on_until_a_side_has_no_party_left_or_the_turns_run_out(string mine, string theirs, bool isWin, string ending)
    {
        var screen = Fight(Side(mine), Side(theirs));
        Assert.Equal(isWin, screen.Duel.IsWin);
        // EndsWith accepts an empty text for any string, so the rows that expect silence need a
        // check of their own.
        if (ending == "") Assert.Empty(screen.Told);
        else Assert.EndsWith(ending, string.Join("; ", screen.Told));
    }

    [Fact]
    public void When_the_last_two_parties_fall_together_ours_counts_first_and_the_duel_is_lost()
    {
        // All units drop to zero Hp in the same hook, so neither side falls earlier and only the
        // order of counting decides.
        var screen = Fight(Side("w"), Side("w"), screen => screen.BeforeAction = () =>
        {
            foreach (var unit in Context.GetCharacters()) unit.CurrentParameter.Hp = 0;
        });
        Assert.Equal(["Player 1 beaten", "Enemy 1 beaten"], screen.Told);
        Assert.False(screen.Duel.IsWin);
    }

    [Theory]
    [InlineData(3, "Player 3 comes")]
    [InlineData(1, "Player 2 comes")]
    public void A_chosen_party_comes_at_the_next_team_turn_unless_it_has_fallen(int chosen, string change)
    {
        // The choice stands only while TeamTurn is 1. Party 1 has fallen before the change, so
        // choosing 3 brings 3, but choosing 1 brings 2 instead.
        var screen = Fight(Side("www"), Side("S"),
            screen => screen.AtTeamTurn = () => screen.Chosen = Context.TeamTurn == 1 ? chosen : null);
        Assert.Equal(["Player 1 beaten", change], screen.Told.Take(2));
        Assert.Equal(3, screen.Told.Count(line => line.EndsWith("beaten", StringComparison.Ordinal)));
    }

    [Fact]
    public void The_party_that_fights_is_not_sent_in_again()
    {
        // Party 1 is chosen at each team turn although it is the one fighting. Sending it in again
        // would add a line for Player 1.
        Context.LimitTeamTurn = 3;
        var screen = Fight(Side("wc"), Side("wcc"), screen => screen.AtTeamTurn = () => screen.Chosen = 1);
        Assert.Equal(["Enemy 2 comes"], screen.Told);
    }

    [Theory]
    [InlineData(false, false, "Enemy 2 comes")]
    [InlineData(true, false, "Enemy 2 comes; Player 2 comes")]
    [InlineData(true, true, "Enemy 3 comes; Player 2 comes")]
    public void Waiting_parties_charge_and_the_one_with_the_most_skills_ready_comes(bool isAutoMode, bool drawsHighest, string changes)
    {
        // The enemy's two waiting c parties are charged alike, so the draw decides between them: 2
        // for the lowest, 3 for the highest. Our side changes without a choice only in auto mode,
        // and then has just party 2 to send.
        Luck.DrawsHighest = drawsHighest;
        Context.LimitTeamTurn = 3;
        var screen = Fight(Side("wc"), Side("wcc"), screen => screen.IsAutoMode = isAutoMode);
        Assert.Equal(changes, string.Join("; ", screen.Told));
    }

    [Fact]
    public void An_event_charges_all_skills_and_casts_its_buff_and_its_party_skill_once()
    {
        // PrimaryCt matches the castTime of the c skill, so both sides cast it in the first team
        // turn and fall back on the common attack in the second.
        var terms = new DuelTerms { PrimaryCt = 2, PartySkillId = Masters.AddSkill(Effects.Attack()).id, SpecialBuffOf = _ => 0.1f };
        Context.LimitTeamTurn = 2;
        var screen = Fight(Side("c"), Side("c"), terms: terms);

        var casts = screen.Results.Where(result => result is not (PassiveResult or PartyChangeResult)).ToList();
        Assert.Equal([ResultType.SpecialBuff, ResultType.PartySkill],
            casts.Select(result => result.Type).Where(type => type != ResultType.Skill));
        // Skip(2) relies on the buff and the party skill standing before the four casts of the
        // units.
        Assert.Equal([false, false, true, true],
            casts.Skip(2).Select(result => SkillFactory.IsCommonAttack(((SkillResult)result).Skill.SkillId)));
    }

    [Fact]
    public void The_buff_comes_too_late_to_change_who_casts_the_first_passive_skill()
    {
        // The enemy has speed 11 against our 10. A buff of a half would lift ours to 15, so the
        // order shows that it was not yet in force.
        var faster = Side("p");
        faster.UserMonsters[0].speed++;
        var screen = Fight(Side("p"), faster, terms: new() { SpecialBuffOf = _ => 0.5f });
        // Integer division strips party and slot from the id: 100 to 199 becomes 100, the enemy,
        // and 13 becomes 0, the player.
        Assert.Equal([100, 0], screen.Results.OfType<SkillResult>().Take(2).Select(cast => cast.OwnerBattleId / 100 * 100));
    }

    [Fact]
    public void The_replay_and_the_battle_power_cover_the_waiting_parties_too()
    {
        // Creating the Duel already enters the waiting parties in Context, so no fight is needed.
        // The ids are ten times the party number plus the slot counted from zero: party 3 in the
        // fourth slot is 33.
        var duel = new Duel(Logic, Side("S-w"), Side("w"));
        var recorder = new ReplayRecorder(Masters);
        recorder.SetAttackParty(duel.MyParty);

        var parties = recorder.ReplayData.AttackPartyDatas;
        Assert.Equal([(1, 13), (3, 33)], parties.Select(party => (party.PartyNo, party.MonsterDatas.Single().BattleId)));
        Assert.Equal(parties.Sum(party => party.TotalBp), Context.GetPlayerTotalBP());
    }

    /// <summary>
    /// The prepare callback gets the screen before the first step of the routine, so its hooks also
    /// catch the first team turn.
    /// </summary>
    InstantScreen Fight(PvpUserParty mine, PvpUserParty theirs, Action<InstantScreen>? prepare = null, DuelTerms? terms = null)
    {
        var screen = new InstantScreen(new Duel(Logic, mine, theirs, terms), Context);
        prepare?.Invoke(screen);
        RunToTheEnd(screen.Duel.Fight(screen));
        return screen;

        // Nested routines are run to their end before the outer one moves on. Iterators do nothing
        // until stepped, so without the recursion Play would never drain the queue. Other yielded
        // values are passed over without waiting.
        static void RunToTheEnd(IEnumerator routine)
        {
            while (routine.MoveNext())
                if (routine.Current is IEnumerator inner) RunToTheEnd(inner);
        }
    }

    /// <summary>
    /// S fells anybody, m only a w, and w nobody. c is a w with a skill that needs two turns, p one with a passive skill;
    /// - is a gap in the numbers.
    /// </summary>
    PvpUserParty Side(string parties)
    {
        // Numbers are taken before the gaps are filtered out, so w-w gives parties 1 and 3. An
        // empty string gives a side without parties.
        var members = parties.Index().Where(party => party.Item != '-')
            .Select(party => Monster(party.Item, (ulong)party.Index + 1)).ToArray();
        return new PvpUserParty
        {
            UserMonsters = members,
            UserMonsterParties =
                [.. members.Select(one => new UserBattleMonsterPartyModel { partyNumber = (int)one.id, userMonsterId4 = one.id })],
        };
    }

    UserBattleMonsterModel Monster(char kind, ulong id)
    {
        // Each monster gets a species of its own, so a skill set here does not reach the others.
        var species = Masters.AddMonster();
        if (kind == 'c')
        {
            var skill = Masters.AddSkill(Effects.Attack());
            skill.castTime = 2;
            species.activeSkillId1 = skill.id;
        }

        if (kind == 'p') species.passiveSkillId = Masters.AddSkill(Effects.Attack()).id;

        // The last arm covers w, c and p alike: with attack 1 against 100 hp they can't finish
        // each other within the turns of these tests.
        var (hp, attack) = kind switch { 'S' => (5000, 9000), 'm' => (1000, 500), _ => (100, 1) };
        return new() { id = id, monsterId = species.id, hp = hp, attack = attack, speed = 10, skillLevel = 1 };
    }

    /// <summary>
    /// Stands in for the player's display: it waits for nothing and records what it is told.
    /// </summary>
    sealed class InstantScreen(Duel duel, BattleContext context) : IDuelScreen
    {
        public Duel Duel => duel;
        public List<string> Told { get; } = [];
        public List<IResult> Results { get; } = [];
        public bool IsAutoMode { get; set; }
        public int? Chosen { get; set; }
        public Action? AtTeamTurn { get; set; }
        public Action? BeforeAction { get; set; }

        /// <summary>
        /// The choice is not cleared when taken; it lasts until a hook sets another.
        /// </summary>
        public int? TakeChosenParty() => Chosen;

        public void BeginTeamTurn() => AtTeamTurn?.Invoke();

        public void ShowRemainingTurns() => BeforeAction?.Invoke();

        public void PassOverNextPause() { }

        public IEnumerator Play(bool isStartSkill)
        {
            while (context.ResultQueue.TryDequeue(out var result))
            {
                Results.Add(result);
                if (result is not PartyChangeResult change) continue;
                // The screen has to carry out the change itself, also for one that is not meant
                // for the log.
                duel.ChangeParty(change);
                if (change.IsOutputLog) Told.Add($"{change.BattleSide} {change.ChangePartyNumber} comes");
            }
            yield break;
        }

        public IEnumerator ShowPartyBeaten(BattleSide loser)
        {
            Told.Add($"{loser} {duel.SideOf(loser).CurrentPartyNumber} beaten");
            yield break;
        }
    }
}
