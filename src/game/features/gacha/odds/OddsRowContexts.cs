namespace Quillmoor.Screens;

/// <summary>A line of a table of odds.</summary>
public abstract partial class OddsRowContext : MultiplePrefabContext
{
    [PropertyName] public partial string LeftText { get; set; } = "";
    [PropertyName] public partial string RightText { get; set; } = "";
}

/// <summary>A monster or an item, with its chance.</summary>
public sealed partial class GachaProvidingRatioContentContext : OddsRowContext
{
    [PropertyName] public partial string IconPath { get; set; } = "";
}

/// <summary>A rarity, with its chance.</summary>
public sealed partial class GachaProvidingRatioRarityContext : Context
{
    [PropertyName] public partial int Rarity { get; set; }
    [PropertyName] public partial string RightText { get; set; } = "";
}

/// <summary>The heading of a group, with its total.</summary>
public class GachaProvidingRatioSubTitleContentContext : OddsRowContext;

/// <summary>One that stands under another heading.</summary>
public sealed class GachaProvidingRatioSmallSubTitleContentContext : GachaProvidingRatioSubTitleContentContext;

/// <summary>A line of explanation.</summary>
public sealed class GachaProvidingRatioInfoContentContext : OddsRowContext;
