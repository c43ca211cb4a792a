namespace Quillmoor.UI;

/// <summary>Stands the children of its element in the formation with so many in its vanguard; below 0 nothing changes.</summary>
public class UIFormationPositionBinder : Binder<int>
{
    public FormationPicture Picture { get; set; } = FormationPicture.PartySelect;

    protected override void OnValueChanged(int value)
    {
        if (value < 0 || value > Object.Children.Count) return;
        var positions = FormationData.Of(Picture, value, Object.Children.Count - value).Positions;
        foreach (var (slot, position) in Object.Children.Zip(positions)) slot.AnchoredPosition = position;
    }
}

/// <summary>A small sketch of a formation, made of the children of its element: the vanguard warm, the rearguard cool.</summary>
public sealed class UIFormationIconBinder : Binder<FormationModel?>
{
    static readonly Color Vanguard = Color.FromFractions(1, 0.396f, 0.203f), Rearguard = Color.FromFractions(0.349f, 0.7725f, 1);

    public float PositionScale { get; set; } = 1;

    protected override void OnValueChanged(FormationModel? value)
    {
        if (value is null) return;
        foreach (var (slot, (icon, position)) in Object.Children.Zip(FormationData.Of(FormationPicture.Icon, value).Positions).Index())
        {
            icon.AnchoredPosition = position * PositionScale;
            icon.Get<Graphic>()?.Tint = value.GetFormationSide(slot) == FormationSideType.Vanguard ? Vanguard : Rearguard;
        }
    }
}

/// <summary>Names the three places of the footer's party area, for the screen of a match.</summary>
public sealed class FooterPartyAnchors : Component
{
    public SceneObject? Left { get; set; }
    public SceneObject? Center { get; set; }
    public SceneObject? Right { get; set; }
}
