namespace Quillmoor.Battle;

/// <summary>Fights without a screen: the calls that a battle scene makes, in their order.</summary>
/// <param name="context">The battle.</param>
/// <param name="watch">Sees the result queue after each step, before it is emptied.</param>
/// <param name="confirmation">Decides about skills at once. Without it, each is used as soon as it is ready.</param>
public sealed class AutoBattle(BattleContext context, Action<BattleContext>? watch = null, ISkillConfirmation? confirmation = null)
{
    readonly BattleLogic logic = new(context);

    /// <summary>The turns that units have had so far.</summary>
    public int ActionCount { get; private set; }

    /// <summary>Fights until one of the sides on the field is down or the turns run out. True if the player's side has won.</summary>
    public bool Fight(int partySkillId = 0)
    {
        Show();
        logic.StartPassiveSkill();
        while (!context.IsEndTeamTurn())
        {
            logic.ExecutePassiveSkill();
            EndStep();
        }

        logic.BattleStart();
        logic.ExecutePartySkill(partySkillId);
        EndStep();
        while (!logic.IsGameEnd())
        {
            if (TakeTurn()) ActionCount++;
            EndStep();
        }

        logic.BattleEnd();
        Show();
        return logic.IsWin();
    }

    bool TakeTurn()
    {
        if (confirmation is null) return logic.ExecuteTurn();
        var turn = logic.ExecuteTurn(confirmation);
        while (turn.MoveNext())
            if (turn.Current is IEnumerator answer) while (answer.MoveNext()) { }
        return logic.ExecutedProperly;
    }

    void EndStep()
    {
        Show();
        if (logic.ExecuteTurnEnd()) Show();
    }

    void Show()
    {
        if (context.ResultQueue.Count == 0) return;
        watch.SafeInvoke(context);
        context.ResultQueue.Clear();
    }
}
