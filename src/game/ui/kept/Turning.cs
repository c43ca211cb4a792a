namespace Quillmoor.UI;

/// <summary>Turns its children evenly round the circle, anticlockwise, like the spokes of a wheel.</summary>
public sealed class UICircleLayoutGroup : Component, IUpdate
{
    public void Update()
    {
        for (int i = 0; i < Object.Children.Count; i++) Object.Children[i].Turn = -360f / Object.Children.Count * i;
    }
}

/// <summary>Stays upright inside turned parents.</summary>
public sealed class UIBillboard : Component, IUpdate
{
    public void Update()
    {
        float turn = 0;
        for (var outer = Object.Parent; outer is not null; outer = outer.Parent) turn += outer.Turn;
        Object.Turn = -turn;
    }
}
