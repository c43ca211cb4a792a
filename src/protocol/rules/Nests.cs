namespace Quillmoor.Protocol;

/// <summary>How many eggs the home has room for.</summary>
public static class Nests
{
    public const int UnderTheTree = 1;
    public const int OnTheField = 14;
}
