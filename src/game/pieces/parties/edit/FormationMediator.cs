namespace Quillmoor.Screens;

/// <summary>Stands the places among its element's children in their formation, and reports when one is dragged onto another.</summary>
public sealed class FormationMediator : UIFormationPositionBinder
{
    /// <summary>A drop counts if it is nearer than this to the middle of a place.</summary>
    const float Reach = 30;

    readonly List<DragAndDropContent> places = [];

    /// <summary>Raised with the index of the dragged place and that of the place it was dropped on.</summary>
    [PathTo(ModelMember.Event)] public string OnDraggedEvent { get; set; } = "";

    protected override void OnStart()
    {
        foreach (var (index, child) in Object.Children.Index())
        {
            var place = child.Add<DragAndDropContent>();
            place.SetId(index, child.GetOrAdd<ButtonLongPressContextEventCommand>());
            place.OnDragged += OnDragged;
            places.Add(place);
        }
    }

    protected override void OnValueChanged(int value) => ChangeFormation(vanguardNumber: value);

    void ChangeFormation(int vanguardNumber)
    {
        base.OnValueChanged(vanguardNumber);
        foreach (var place in places) place.InitPosition();
    }

    void OnDragged(int id, Vector2 dropPoint)
    {
        var nearest = places.Where(place => place.Id != id).MinBy(place => place.DistanceFrom(dropPoint));
        if (nearest?.DistanceFrom(dropPoint) < Reach) Context?.Invoke(OnDraggedEvent, id, nearest.Id);
    }
}
