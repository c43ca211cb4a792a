using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>The bridge from a battle's rules to its screen: puts units on the field, and shows what happens to them.</summary>
public sealed partial class BattleVisualController(BattleContext battle, BattleVisualHolder holder) : IBattleMediator
{
    /// <summary>A challenge's boss is drawn larger than others. As the winner it would not fit the screen.</summary>
    const float ChallengeBossShare = 0.8f;

    readonly List<int> specialEffectMonsterIds = PackedList.Integers(Master.GetOperationConfigString("BRISCA_MONSTER_IDS"));

    public BattleVisualContext Context { get; } = new(holder);

    /// <summary>These monsters have an attack and a hit of their own.</summary>
    public bool IsBriscaMonster(int monsterId) => specialEffectMonsterIds.Contains(monsterId);

    /// <summary>Comes before the side's units are created. Without a row, two stand in front and three behind.</summary>
    public void SetFormation(BattleSide side, FormationModel? formation)
    {
        if (side == BattleSide.Enemy) SetOpponentFormation(formation);
        else SetSelfFormation(formation);
    }

    public MonsterView CreateMonster(MonsterViewContext viewContext, BattleCharacter character, bool isDamageChallengeBoss = false)
    {
        viewContext.Introduce(character);
        var view = MonsterView.Create(viewContext, holder);
        if (isDamageChallengeBoss) view.SetDamageChallengeBoss();

        // A side has room for one boss. Any others of a challenge stand as its followers.
        viewContext.IsBoss = isDamageChallengeBoss && !Context.MonsterViews.Any(other => other.Context.IsBoss);
        Context.RegisterMonsterView(view);
        LineUp(viewContext.IsOpponent);
        return view;
    }

    /// <summary>An enemy takes the middle of its side, larger than its followers and crowned.</summary>
    public void MarkAsBoss(int battleId)
    {
        Context.GetMonsterViewContext(battleId)?.IsBoss = true;
        BossFall.Prepare();
        LineUp(isOpponent: true);
    }

    public void RemoveMonster(int battleId)
    {
        if (Context.GetMonsterView(battleId) is not { } view) return;
        Context.UnregisterMonsterView(view);
        view.Object.Destroy();
    }

    public void RemoveAllMonster()
    {
        while (Context.MonsterViews is [var view, ..]) RemoveMonster(view.Context.BattleId);
    }

    /// <summary>Until a boss that is falling has gone. Whoever skips the fight meanwhile waits no longer.</summary>
    public IEnumerator WaitForBossToFall()
    {
        if (Context.MonsterViews.FirstOrDefault(view => view.IsFallingAsBoss) is not { } boss) yield break;
        while (boss.IsFallingAsBoss && !ResultPlayer.IsSkipping) yield return null;
    }

    public IEnumerable<MonsterView> Standing(BattleSide side) =>
        Context.MonsterViews.Where(view => !view.Context.IsDead && Seat.SideOf(view.Context.BattleId) == side);

    /// <summary>Those of a side who still stand are glad, until they are told to be serious again.</summary>
    public void SetGlad(BattleSide side, bool isGlad)
    {
        foreach (var unit in Context.MonsterViews.Select(view => view.Context).Where(unit => Seat.SideOf(unit.BattleId) == side))
            unit.IsGlad = isGlad && !unit.IsDead;
    }

    /// <summary>All of a side who stand hop on the spot, each a little differently, and are glad.</summary>
    /// <param name="times">Some of them hop once more.</param>
    public void Hop(BattleSide side, float seconds, int times)
    {
        SetGlad(side, true);
        foreach (var view in Standing(side))
            view.Node("stance").Jump(Chance.Looks.Range(15f, 25f), times + Chance.Looks.Range(0, 2), seconds);
    }

    /// <summary>Those of a side who still stand come to the middle of the field and grow. Nobody else may be left there.</summary>
    /// <param name="size">Less than 1 where they have less room than in a usual window.</param>
    public void GatherWinners(BattleSide side, float seconds, float size = 1)
    {
        var winners = Standing(side).OrderBy(view => view.Context.IsBoss).ThenBy(view => view.Home.Y).ToList();
        bool haveBoss = winners is [.., { Context.IsBoss: true }];
        float middle = holder.BackAnchor.WorldPosition.X - holder.FormationAnchor(side == BattleSide.Enemy).WorldPosition.X;
        foreach (var (place, view) in winners.Index())
        {
            var stand = Lineup.OfWinner(place, winners.Count, haveBoss);
            view.Object.TweenAnchoredPosition(stand.Home * size + new Vector2(middle, 0), seconds).Eased(Ease.InOutSine);
            view.Object.TweenScale(stand.Scale * size * (view.IsChallengeBoss ? ChallengeBossShare : 1), seconds);
            view.Object.SiblingIndex = winners.Count - 1 - place;
        }
    }

    /// <summary>Makes every unit show what the rules say of it now, whether or not the way there was shown.</summary>
    public void UpdateStatus()
    {
        foreach (var unit in battle.GetCharacters()) Context.GetMonsterView(unit.BattleId)?.UpdateStatus(unit);
    }

    void SetSelfFormation(FormationModel? formation) => Context.PlayerFormation = PlacesOf(formation);

    void SetOpponentFormation(FormationModel? formation) => Context.EnemyFormation = PlacesOf(formation).Mirrored();

    static FormationData PlacesOf(FormationModel? formation) =>
        FormationData.Of(FormationPicture.Battle, formation?.vanguardNumber ?? 2, formation?.rearguardNumber ?? 3);

    /// <summary>Places a whole side anew: one that arrives can leave less room for the others. Lower ones are drawn in front.</summary>
    void LineUp(bool isOpponent)
    {
        var side = Context.MonsterViews.Where(view => view.Context.IsOpponent == isOpponent).ToList();
        var formation = isOpponent ? Context.EnemyFormation : Context.PlayerFormation;
        int[] slots = [.. side.Select(view => view.Context.FormationIndex)];
        int? bossSlot = isOpponent ? side.Find(view => view.Context.IsBoss)?.Context.FormationIndex : null;
        foreach (var view in side) view.Take(Lineup.Of(formation, slots, view.Context.FormationIndex, bossSlot));
        foreach (var (index, view) in side.OrderByDescending(view => view.Home.Y).Index()) view.Object.SiblingIndex = index;
    }
}
