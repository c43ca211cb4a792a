namespace Quillmoor.Battle;

/// <summary>
/// Two players' sides against each other, in bouts of one party a side, until a side has no party left or the team turns run out.
/// A ranked match has three parties a side, the event arena one.
/// </summary>
public sealed class Duel
{
    readonly BattleLogic logic;
    readonly BattleContext context;
    readonly DuelTerms terms;

    /// <param name="logic">Of a battle with an empty field, and with its limit of team turns set.</param>
    public Duel(BattleLogic logic, PvpUserParty myParty, PvpUserParty opponentParty, DuelTerms? terms = null)
    {
        this.logic = logic;
        this.terms = terms ?? new();
        context = logic.Context;
        MyParty = myParty;
        OpponentParty = opponentParty;

        context.IsSkillRecastByTurn = true;
        foreach (var side in BothSides) Enlist(side);
    }

    public PvpUserParty MyParty { get; }
    public PvpUserParty OpponentParty { get; }

    /// <summary>Every other end is a defeat: also both sides falling together, and the limit of team turns.</summary>
    public bool IsWin => OpponentParty.IsAllDead() && !MyParty.IsAllDead();

    public bool IsDecided => MyParty.IsAllDead() || OpponentParty.IsAllDead() || context.IsLimitTeamTurn;

    // The player's comes first wherever both are served in turn.
    static BattleSide[] BothSides => [BattleSide.Player, BattleSide.Enemy];

    public PvpUserParty SideOf(BattleSide side) => side == BattleSide.Player ? MyParty : OpponentParty;

    /// <summary>The party that the side has on the field.</summary>
    public PvpBattleParty PartyOf(BattleSide side) =>
        SideOf(side).GetCurrentBattleParty() ?? throw new InvalidOperationException($"The {side} side has lost track of its party.");

    /// <summary>The whole duel, from the arrival of the first two parties.</summary>
    public IEnumerator Fight(IDuelScreen screen)
    {
        foreach (var side in BothSides) context.ResultQueue.Enqueue(new PartyChangeResult(side, SideOf(side).CurrentPartyNumber));
        yield return screen.Play();
        while (!IsDecided) yield return Bout(screen);
        yield return screen.Play();
    }

    /// <summary>Swaps the units on one side of the field, and begins the action order anew.</summary>
    public void ChangeParty(PartyChangeResult change)
    {
        var side = SideOf(change.BattleSide);
        var next = side.GetBattleParty(change.ChangePartyNumber)
            ?? throw new ArgumentException($"{side.Name} has no party {change.ChangePartyNumber}.", nameof(change));

        context.RemoveResultQueue([.. PartyOf(change.BattleSide).Units.Select(unit => unit.BattleId)]);
        context.Reset(change.BattleSide);
        foreach (var unit in next.Units) context.AddCharacter(unit);
        side.SetupCurrentParty(next);
        context.CalcurateOrder();
    }

    /// <summary>Takes note of the parties that have fallen, which the screen may still have to show.</summary>
    public void CountFallen()
    {
        foreach (var party in BothSides.Select(PartyOf).Where(party => party.IsAllDead())) party.State = PvpBattlePartyState.AllDead;
    }

    void Enlist(BattleSide side)
    {
        SideOf(side).SetupParty(context, side);
        BattleCharacter[] units = [.. SideOf(side).PvpBattleParties.SelectMany(party => party.Units)];
        foreach (var skill in units.SelectMany(unit => unit.Skills)) skill.SetTurn(terms.PrimaryCt);
        context.AddAllPartyCharacter(units);
        foreach (var unit in PartyOf(side).Units) context.AddCharacter(unit);
    }

    IEnumerator CastSpecialBuff(IDuelScreen screen)
    {
        float buff = terms.SpecialBuffOf is { } shareOf ? PartyOf(BattleSide.Player).Units.Sum(shareOf) : 0;
        if (buff <= 0) yield break;
        logic.ExecuteSpecialBuffSkill(buff);
        yield return screen.Play();
    }

    /// <summary>Until a party on the field has fallen. The team turn in which that happens is used up.</summary>
    IEnumerator Bout(IDuelScreen screen)
    {
        logic.BattleStart();
        yield return CastSpecialBuff(screen);
        do
        {
            if (context.IsFirstTeamTurn()) yield return OpenTeamTurn(screen);
            screen.ShowRemainingTurns();
            if (!logic.ExecuteTurn()) screen.PassOverNextPause();
            yield return EndStep(screen);
        }
        while (!logic.IsGameEnd());

        CountFallen();
        foreach (var side in BothSides.Where(side => PartyOf(side).IsAllDead())) yield return screen.ShowPartyBeaten(side);

        logic.BattleEnd();
    }

    IEnumerator OpenTeamTurn(IDuelScreen screen)
    {
        screen.BeginTeamTurn();
        bool theyChange = QueueChange(BattleSide.Enemy, chosen: null, followsSkills: true);
        bool weChange = QueueChange(BattleSide.Player, screen.TakeChosenParty(), screen.IsAutoMode);
        if (theyChange || weChange) yield return screen.Play();
        screen.ShowRemainingTurns();

        // In every team turn, since those who have just arrived may not have cast their passive skills yet.
        while (!context.IsEndTeamTurn())
        {
            if (!logic.ExecutePassiveSkill()) screen.PassOverNextPause();
            yield return EndStep(screen, isStartSkill: true);
        }

        if (context.TeamTurn == 0 && terms.PartySkillId != 0)
        {
            logic.ExecutePartySkill(terms.PartySkillId);
            yield return EndStep(screen);
        }

        context.CalcurateOrder();
    }

    bool QueueChange(BattleSide side, int? chosen, bool followsSkills)
    {
        if (PartyRotation.Next(SideOf(side), chosen, followsSkills, context.Chance) is not { } next) return false;
        context.ResultQueue.Enqueue(new PartyChangeResult(side, next.PartyNumber, IsOutputLog: true));
        return true;
    }

    IEnumerator EndStep(IDuelScreen screen, bool isStartSkill = false)
    {
        yield return screen.Play(isStartSkill);
        if (logic.ExecuteTurnEnd()) yield return screen.Play(isStartSkill);
    }
}
