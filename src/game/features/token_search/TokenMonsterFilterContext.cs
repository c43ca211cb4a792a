namespace Quillmoor.Screens;

/// <summary>The search's filter dialog, which also asks whether a monster is on sale.</summary>
public sealed partial class TokenMonsterFilterContext : MonsterFilterContext
{
    [PropertyName] public partial bool SellingSelected { get; set; }
    [PropertyName] public partial bool NotSellingSelected { get; set; }

    public override MonsterFilter Filter => base.Filter with { FilterSelling = Selling };

    SellingFlag Selling
    {
        get;
        set
        {
            field = value;
            SellingSelected = value == SellingFlag.Selling;
            NotSellingSelected = value == SellingFlag.NotSelling;
        }
    }

    public override void Configure(MonsterFilter info)
    {
        base.Configure(info);
        Selling = info.FilterSelling;
    }

    [EventMethod] void SelectSelling() => Selling = SellingSelected ? SellingFlag.None : SellingFlag.Selling;
    [EventMethod] void SelectNotSelling() => Selling = NotSellingSelected ? SellingFlag.None : SellingFlag.NotSelling;
}
