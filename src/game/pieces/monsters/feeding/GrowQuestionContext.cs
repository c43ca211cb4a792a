namespace Quillmoor.Screens;

/// <summary>The last question before materials are fed. It shows who will leave, and apart from them those whom the player would miss.</summary>
public sealed partial class GrowQuestionContext : PriceQuestionContext
{
    const int MostShown = 32;
    const int MostLarge = 12;
    const int MostLargeInARow = 6;
    const int MostSmallInARow = 8;

    public GrowQuestionContext(IReadOnlyCollection<OwnedFacts> materials)
    {
        Precious = new(materials);
        LeavingText = Texts.Format("GROW_LEAVING", materials.Count);

        var others = materials.Where(one => !PreciousContext.IsPrecious(one)).OrderByDescending(one => one.Species.rarity).ToList();
        Materials.AddRange(others.Take(MostShown).Select(ExchangeMaterialContentContext.Of));
        IsCrowd = Materials.Count > MostLarge;
        IsGroup = Materials.Count > 0 && !IsCrowd;
        Columns = EvenRows.Columns(Materials.Count, IsCrowd ? MostSmallInARow : MostLargeInARow);
        if (others.Count > MostShown) Others = Texts.Format("PRECIOUS_OTHERS", others.Count - MostShown);
    }

    [PropertyName] public partial PreciousContext Precious { get; set; }
    [PropertyName] public partial string LeavingText { get; set; }
    [PropertyName] public partial Collection<ExchangeMaterialContentContext> Materials { get; }
    [PropertyName] public partial int Columns { get; set; }

    // Few faces are large, many are small.
    [PropertyName] public partial bool IsGroup { get; set; }
    [PropertyName] public partial bool IsCrowd { get; set; }

    /// <summary>How many there are besides; empty for none.</summary>
    [PropertyName] public partial string Others { get; set; } = "";

    /// <summary>What else speaks against it; empty for nothing.</summary>
    [PropertyName] public partial string Warning { get; set; } = "";

    [EventMethod] void SelectYes() => Answer(true);
    [EventMethod] void SelectNo() => Answer(false);
}
