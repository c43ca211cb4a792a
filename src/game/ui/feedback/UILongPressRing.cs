namespace Quillmoor.UI;

/// <summary>Fills its gauge or image while a long press is under way. Its path is the long press's progress path.</summary>
public sealed class UILongPressRing : Component
{
    ContextBehaviour? holder;

    public string Path { get; set; } = "";

    protected override void Awake()
    {
        holder = Object.GetInParents<ContextBehaviour>();
        holder?.RegisterEvent(Path, (Action<float>)Show);
        Show(0);
    }

    protected override void OnDestroy() => holder?.UnregisterEvent(Path, (Action<float>)Show);

    void Show(float progress)
    {
        Object.Get<Gauge>()?.Value = progress;
        Object.Get<Image>()?.FillAmount = progress;
        Object.SetActive(progress != 0);
    }
}
