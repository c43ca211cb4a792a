namespace Quillmoor.Battle;

/// <summary>Something that is cast: it runs, and queues its result.</summary>
/// <remarks>Commands are structs, since one is made for every action.</remarks>
interface IBattleCommand
{
    void Execute(BattleContext context);
}

/// <summary>A unit casts a skill or its common attack.</summary>
readonly record struct BattleCommandSkill(Skill Skill, BattleCharacter Owner, bool IsByPassiveSkill) : IBattleCommand
{
    public void Execute(BattleContext context) => context.ResultQueue.Enqueue(Skill.Execute(context, Owner, IsByPassiveSkill));
}

/// <summary>A wave or an arena casts its party skill.</summary>
readonly record struct BattleCommandPartySkill(PartySkill PartySkill) : IBattleCommand
{
    public void Execute(BattleContext context) => context.ResultQueue.Enqueue(PartySkill.Execute(context));
}

/// <summary>An event gives the player's party its special buff.</summary>
readonly record struct BattleCommandSpecialBuffSkill(SpecialBuffSkill SpecialBuffSkill) : IBattleCommand
{
    public void Execute(BattleContext context) => context.ResultQueue.Enqueue(SpecialBuffSkill.Execute(context));
}
