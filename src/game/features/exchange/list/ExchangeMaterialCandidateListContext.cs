namespace Quillmoor.Screens;

/// <summary>Every species that an offer would take.</summary>
public sealed partial class ExchangeMaterialCandidateListContext : AwaitedContext
{
    public ExchangeMaterialCandidateListContext(IEnumerable<int> monsterIds) =>
        Materials.AddRange(monsterIds.Select(ExchangeMaterialContentContext.OfMonster));

    [PropertyName] public partial Collection<ExchangeMaterialContentContext> Materials { get; }

    [EventMethod] void SelectOK() => Close();
}
