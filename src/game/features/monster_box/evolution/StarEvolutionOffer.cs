using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>A star that a monster can become.</summary>
sealed class StarEvolutionOffer(StarEvolutionModel row, StarModel star) : EvolutionOffer(
    row.limitCount, row.endAt, Master.GetStarEvolutionMaterials(row.id).Select(need => (need.evolutionItemId, need.amount)))
{
    public StarModel Star => star;

    public override string Name => star.GetName();

    /// <summary>Those that are open now, in the order of their tables.</summary>
    public static List<StarEvolutionOffer> OpenFor(int monsterId) =>
    [
        .. from star in Master.GetStars(monsterId)
           from row in Master.GetStarEvolutions(star.id)
           where row.IsInDuration()
           select new StarEvolutionOffer(row, star),
    ];

    public override void Introduce(PortraitContext portrait) => portrait.Introduce(star);

    /// <summary>What it can add to whoever carries it.</summary>
    public override void ShowGains(StatsContext stats)
    {
        stats.Show(StatSet.Of(star, StarModel.MAX_LEVEL), bp: 0);
        stats.ShowGainsSince(default);
    }

    public override string QuestionFor(MonsterModel monster) => Texts.Format("STAR_EVOLUTION_ASK", monster.GetName());

    /// <summary>A star that nobody can carry, or a leader gone, is worth a second thought.</summary>
    public override string ConsequenceFor(UserMonsterModel monster)
    {
        int carriers = User.MonstersInBox.Count(other => other != monster && other.Species.CanTake(star));
        string outlook = carriers == 0 ? Texts.Get("STAR_NO_CARRIER") : Texts.Format("STAR_CARRIERS", carriers);
        string leaderText = monster.id == User.LeaderId ? "\n" + Texts.Format("PRECIOUS_LEADER", monster.Species.GetName()) : "";
        return Texts.Get("STAR_EVOLUTION_NOTE") + "\n" + outlook + leaderText;
    }

    public override IEnumerator FetchCount(Action<int> onCount) =>
        new GetStarEvolutionServerCountApi { Request = { starEvolutionId = row.id } }
            .SendConnecting(answer => onCount(answer.starEvolutionServerCount.count));

    public override IEnumerator Send(UserMonsterModel monster, PriceQuestionContext question, Action<EvolutionOutcome> onEvolved) =>
        new StarEvolveApi
        {
            Request = { targetUserMonsterId = monster.id, starEvolutionId = row.id, AskedBy = question },
        }.SendConnecting(_ =>
        {
            // A star takes no room in the box, and the answer has no player in it to say so.
            User.User.monsterCountInMonsterBox--;
            onEvolved(new(this, star.Species));
        });

    public override void Share() => SnsShareManager.Instance.ShareGetStar(star);
}
