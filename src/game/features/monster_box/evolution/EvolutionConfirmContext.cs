namespace Quillmoor.Screens;

/// <summary>The question before an evolution: from what, into what, and for which items.</summary>
public sealed partial class EvolutionConfirmContext : PriceQuestionContext
{
    [EventMethod] public Action? SelectYes;
    [EventMethod] public Action? SelectNo;

    internal EvolutionConfirmContext(UserMonsterModel monster, EvolutionOffer offer)
    {
        BeforeMonster.Introduce(monster);
        BeforeMonster.Level = monster.level;
        offer.Introduce(AfterMonster);
        AfterMonster.Level = 1;
        AfterMonster.BP = offer.BattlePowerOf(monster);
        if (AfterMonster.BP > 0) BeforeMonster.BP = monster.bp;
        NeedItems.AddRange(offer.Materials.Select(need => new EvolutionConfirmItemViewContext(need.Item, need.Amount)));
        Question = offer.QuestionFor(monster.Species);
        Consequence = offer.ConsequenceFor(monster);
        Growth = () => monster.WorthCode;
    }

    [PropertyName] public partial EvolutionConfirmMonsterViewContext BeforeMonster { get; set; } = new();
    [PropertyName] public partial EvolutionConfirmMonsterViewContext AfterMonster { get; set; } = new();
    [PropertyName] public partial Collection<EvolutionConfirmItemViewContext> NeedItems { get; }
    [PropertyName] public partial string Question { get; set; }
    [PropertyName] public partial string Consequence { get; set; }

    public override void TakeBack() => SelectNo.SafeInvoke();
}

/// <summary>One side of a change of form: a monster or a star, with its name.</summary>
public sealed partial class EvolutionConfirmMonsterViewContext : PortraitContext
{
    /// <summary>0 where it doesn't matter.</summary>
    [PropertyName] public partial int Level { get; set; }

    /// <summary>0 where it doesn't matter.</summary>
    [PropertyName] public partial int BP { get; set; }
}
