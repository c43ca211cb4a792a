namespace Quillmoor.Screens;

/// <summary>Names the star that a monster in a party carries.</summary>
public sealed partial class EquippedStarDialogContext : PortraitContext
{
    public EquippedStarDialogContext(StarModel kind) => Introduce(kind);

    [EventMethod] void SelectOK() => Close();
}

/// <summary>A closer look at a star in a list to choose from.</summary>
public sealed partial class StarMaterialDetailContext : StarSheetContext
{
    readonly UserStarModel userStar;

    public StarMaterialDetailContext(UserStarModel userStar)
    {
        this.userStar = userStar;
        Fill(userStar);
    }

    public override void Open()
    {
        base.Open();
        this.OnRefetched(() => Fill(userStar));
    }

    [EventMethod] void SelectClose() => Close();
}
