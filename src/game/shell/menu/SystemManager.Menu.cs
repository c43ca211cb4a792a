namespace Quillmoor.Shell;

public sealed partial class SystemManager
{
    public HumbergerContext Humberger { get; } = new();

    public void OnSelectHumberger()
    {
        Header.IsHumberger = !Header.IsHumberger;
        if (Header.IsHumberger) Humberger.Open();
        else Humberger.Close();
    }

    void ClearAwayMenu()
    {
        Humberger.Close();
        Header.IsHumberger = false;
    }
}
