namespace Quillmoor.Screens;

/// <summary>The question before monsters are given away.</summary>
public sealed partial class ExchangeConfirmContext : ExchangeQuestionContext
{
    const int MostInARow = 6;

    /// <param name="offer">Its other materials come first.</param>
    /// <param name="slots">A monster once for each slot that it fills.</param>
    public ExchangeConfirmContext(ExchangeContentContext offer, IReadOnlyCollection<UserMonsterModel> slots) : base(offer)
    {
        Materials.AddRange(offer.MaterialInfos.Where(icon => icon.IsItem));
        Materials.AddRange(slots.Select(monster => ExchangeMaterialContentContext.OfMonster(monster.monsterId)));
        Columns = EvenRows.Columns(Materials.Count, MostInARow);
        Precious = new(MonsterFacts.Of(slots.Distinct()));
        Growth = () => slots.Distinct().Sum(monster => monster.WorthCode);
        Ask(!offer.ExchangeInfo.exchangeMaterial.Any(material => new ExchangeItemConfirmContentContext(material).IsShortage), ExchangeTexts.SomethingMissing);
    }

    [PropertyName] public partial Collection<ExchangeMaterialContentContext> Materials { get; }
    [PropertyName] public partial int Columns { get; set; } = MostInARow;
    [PropertyName] public partial PreciousContext Precious { get; set; }
}
