namespace Quillmoor.Screens;

/// <summary>The stage on which a monster is fed, and on which it then stays while its results are shown.</summary>
public sealed partial class MonsterGrowPerformanceContext : PortraitContext
{
    const int MostGiftsShown = 5;
    const float SecondsBetweenGifts = 0.1f;

    bool isCut;

    [PropertyName] public partial Collection<FlyingMaterialContext> Materials { get; }
    [PropertyName] public partial Collection<FlyingGiftContext> Gifts { get; }
    [PropertyName] public partial bool IsPlaying { get; set; }

    /// <summary>From its first bite on, and at good news.</summary>
    [PropertyName] public partial bool IsGlad { get; set; }

    [ViewEvent] public partial void Play();

    /// <summary>It opens its mouth for its <see cref="Gifts"/>, and chews.</summary>
    [ViewEvent] public partial void Eat();

    /// <summary>Its <see cref="Gifts"/> turn to light before its eyes.</summary>
    [ViewEvent] public partial void TakeIn();

    /// <summary>Cuts to the last moment of any of these.</summary>
    [ViewEvent] public partial void Skip();

    /// <summary>A jump for joy.</summary>
    [ViewEvent] public partial void Cheer();

    public void TakeGoodNews()
    {
        IsGlad = true;
        Cheer();
    }

    public IWait Feed(IEnumerable<OwnedFacts> materials)
    {
        Materials.Refill(FlyingMaterialContext.Ring([.. materials.Select(material => material.FigurePath)]));
        Begin();
        IsGlad = true;
        Play();
        return new WaitWhile(() => IsPlaying);
    }

    public IEnumerator Give(ItemGift gift)
    {
        Begin();
        IsGlad = gift.IsFood;
        if (gift.IsFood) Eat();
        else TakeIn();
        for (int i = 0; i < Math.Min(gift.Amount, MostGiftsShown) && !isCut; i++)
        {
            Gifts.Add(new(gift));
            yield return new WaitForSeconds(SecondsBetweenGifts);
        }
        yield return new WaitWhile(() => IsPlaying);
    }

    void Begin()
    {
        Gifts.Clear();
        isCut = false;
        IsPlaying = true;
    }

    [EventMethod("SelectSkip")]
    void OnSkip()
    {
        if (isCut) return;
        isCut = true;
        Materials.Clear();
        Gifts.Clear();
        Skip();
    }

    [EventMethod("End", Owed = true)]
    void OnEnd()
    {
        Materials.Clear();
        IsPlaying = false;
    }
}

/// <summary>An item on its way to the monster's mouth.</summary>
public sealed partial class FlyingGiftContext(ItemGift gift) : Context
{
    [PropertyName] public partial string Picture { get; set; } = gift.Picture;
    [PropertyName] public partial bool IsFood { get; set; } = gift.IsFood;
    [PropertyName] public partial ItemEffectTarget Target { get; set; } = gift.Target;
}
