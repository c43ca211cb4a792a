namespace Quillmoor.Engine;

/// <summary>For settings whose every change has consequences.</summary>
static class Settings
{
    /// <returns>Whether the value is another than before.</returns>
    public static bool Change<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value)) return false;
        setting = value;
        return true;
    }
}
