namespace Quillmoor.Protocol;

/// <summary>Bundle names come from master data and web addresses, and become file paths on both sides.</summary>
public static class BundleName
{
    const int MaxLength = 200;

    /// <summary>Whether the name, put behind a folder, stays inside that folder on every system.</summary>
    public static bool IsSafe(string name) => name.Length <= MaxLength && name.Split('/').All(IsSafeSegment);

    static bool IsSafeSegment(string segment) =>
        segment.Trim('.', ' ').Length > 0 && !segment.Any(letter => char.IsControl(letter) || "\\:*?\"<>|#%".Contains(letter));
}
