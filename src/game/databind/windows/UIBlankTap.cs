namespace Quillmoor.DataBind;

/// <summary>A place where a tap does nothing but make one of a few sounds.</summary>
public sealed class UIBlankTap : Component
{
    public List<SEType> SeTypes { get; set; } = [];

    protected override void Awake()
    {
        var button = Object.GetOrAdd<Button>();
        button.Sound = "";
        button.GivesWay = false;
        button.Clicked += () =>
        {
            if (SeTypes.Count > 0) SoundManager.Instance.PlaySE(SeTypes[Chance.Looks.Range(0, SeTypes.Count)]);
        };
    }
}
