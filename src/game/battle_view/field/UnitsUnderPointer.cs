namespace Quillmoor.Screens;

/// <summary>Lets a battle know where the pointer is. It lies on the place to tap, which covers all units.</summary>
public sealed class UnitsUnderPointer : Component, IPointerMove, IPointerExit
{
    BattleHudContext? Hud => Object.GetInParents<ContextBehaviour>()?.BindContext as BattleHudContext;

    public void OnPointerMove(PointerEvent pointer) => Hud?.PointAt(pointer.Position);

    public void OnPointerExit(PointerEvent pointer) => Hud?.PointAt(null);
}
