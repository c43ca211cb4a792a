/*
 * Checks the recommended power and the element tip of a quest by fighting it many times over.
 * FaultsOf asks Odds for the share of wins at the recommended power; if that falls outside the
 * band, PowerFor searches for a power that fits, and then the element in the tip is measured
 * against the others. Odds takes from each player the party closest to the wanted power, has At
 * scale it to that power and lets the sparring fight it. The battle seeds are the same for each
 * question, so two shares differ by power or element and not by seeds.
 */
using System.Text.RegularExpressions;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>Fights quests with the parties that simulated players have at the recommended power.</summary>
/// <param name="played">The parties of one player after another, each in the order of their battles.</param>
sealed partial class AdviceTrial(GameContent content, Sparring sparring, Team[][] played)
{
    const int Battles = 5;

    /// <summary>So much less than the best element still counts as the best: luck alone makes as large a difference.</summary>
    const double Tolerance = 0.07;

    static readonly (double Least, double Most) OrdinaryOdds = (0.6, 0.9), BossOdds = (0.4, 0.8);

    /// <summary>
    /// The keys must cover each character that NamedElement can capture, or the lookup in FaultsOf
    /// throws.
    /// </summary>
    static readonly Dictionary<string, ElementType> Elements = new()
    {
        ["火"] = ElementType.Fire,
        ["水"] = ElementType.Water,
        ["草"] = ElementType.Grass,
        ["光"] = ElementType.Light,
        ["闇"] = ElementType.Dark,
    };

    readonly QuestTables tables = content.Quests;
    /// <summary>
    /// Shown powers are worked out once here, because Odds looks through them again for each
    /// battle.
    /// </summary>
    readonly (Team Team, int Power)[][] parties =
        Array.ConvertAll(played, ofOne => Array.ConvertAll(ofOne, team => (team, team.ShownPower(content.Monsters))));

    [GeneratedRegex("([火水草光闇])属性")]
    private static partial Regex NamedElement { get; }

    /// <summary>A damage challenge can't be won. The starters go through the first dungeon before they could follow any advice.</summary>
    public static IEnumerable<Quest> JudgedIn(QuestTables tables)
    {
        int firstDungeon = tables.MainRoad.First().row.dungeonId;
        return tables.Quests.Where(quest => !quest.IsDamageChallenge && quest.row.dungeonId != firstDungeon);
    }

    /// <summary>
    /// The journeys run in parallel and share the one referee. AsOrdered keeps the players in seed
    /// order, on which Odds relies: a player's place decides which battle seeds they get.
    /// </summary>
    public static Team[][] PartiesOf(int players, int firstSeed, IReferee referee) =>
    [
        .. ParallelEnumerable.Range(firstSeed, players).AsOrdered()
            .Select(seed => Journey.Of(PlayStyle.Sensible, seed, referee, TimeSpan.MaxValue, patience: 3))
            .Select(journey => journey.Outings.Select(outing => outing.Team).ToArray()),
    ];

    public IEnumerable<string> FaultsOf(Quest quest)
    {
        int power = quest.row.recommendedBp;
        var (least, most) = tables.EndsItsDungeon(quest) ? BossOdds : OrdinaryOdds;
        double odds = Odds(quest, power);
        if (odds < least || odds > most)
        {
            // Aims at the middle of the band: 75% for an ordinary quest, 60% for one that ends its
            // dungeon.
            int right = PowerFor(quest, (least + most) / 2);
            yield return $"Quest {quest.row.id}: at the recommended {power}, {odds:0%} win. {right} would be right.";
        }

        // Match finds the first element named, so a later one in the same tip isn't judged.
        // Without any, the quest is done.
        if (NamedElement.Match(quest.row.tips) is not { Success: true } named) yield break;
        var wins = Elements.Values.ToDictionary(element => element, element => Odds(quest, power, element));
        var best = wins.MaxBy(element => element.Value);
        var tip = Elements[named.Groups[1].Value];
        // With 78% for the best element, a tip that wins 70% is reported and one that wins 72%
        // passes.
        if (wins[tip] < best.Value - Tolerance)
            yield return $"Quest {quest.row.id}: the tip names {tip}, which wins {wins[tip]:0%}. {best.Key} wins {best.Value:0%}.";
    }

    /// <summary>The power at which so many win.</summary>
    int PowerFor(Quest quest, double odds)
    {
        // Halves the range until it is at most 10 wide, with a full round of battles at each step:
        // from 12000 that takes 11 steps. tooLow is 0 or a power that was measured as falling
        // short. If no power tried is enough, the upper limit itself comes back.
        int tooLow = 0, enough = 2 * parties.Max(ofOne => ofOne.Max(party => party.Power));
        while (enough - tooLow > 10)
        {
            int middle = (tooLow + enough) / 2;
            if (Odds(quest, middle) < odds) tooLow = middle;
            else enough = middle;
        }
        return enough;
    }

    double Odds(Quest quest, int power, ElementType? element = null)
    {
        var course = Course.Of(tables, quest);
        // Each player fights Battles times: seeds 0 to 4 go to the first, 5 to 9 to the second.
        return ParallelEnumerable.Range(0, parties.Length * Battles).Average(seed =>
        {
            var nearest = parties[seed / Battles].MinBy(party => Math.Abs(party.Power - power));
            return sparring.Fight(Referee.SideOf(At(power, nearest.Team, nearest.Power)), course, seed, element, shunsHarm: true).IsWin ? 1 : 0;
        });
    }

    /// <summary>The same party, grown or shrunk by the little that it differs.</summary>
    public static Team At(int power, Team party, int powerNow)
    {
        int stars = party.Stars.Sum(star => star.bp);
        // Stars add a fixed amount that growth can't change, so they are taken off both sides of
        // the division. With Power 1000, shown power 1250 and stars 200, a wanted 1500 becomes
        // 1500 × 0.8 = 1200, and growth is (1200 - 200) / (1000 - 200) = 1.25.
        float withoutFormation = (float)party.Power / powerNow;
        float growth = (power * withoutFormation - stars) / (party.Power - stars);
        return party with { Monsters = Array.ConvertAll(party.Monsters, Grow) };

        UserMonsterModel Grow(UserMonsterModel monster)
        {
            // Grows a copy, since the same party serves other battles in parallel and at other
            // powers.
            var grown = WireJson.Copy(monster);
            grown.hp = (int)(monster.hp * growth);
            grown.attack = (int)(monster.attack * growth);
            grown.defense = (int)(monster.defense * growth);
            grown.magicAttack = (int)(monster.magicAttack * growth);
            grown.magicDefense = (int)(monster.magicDefense * growth);
            grown.speed = (int)(monster.speed * growth);
            return grown;
        }
    }
}
