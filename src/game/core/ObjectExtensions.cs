namespace Quillmoor.Core;

public static class ObjectExtensions
{
    /// <summary>A copy of a record of public fields that shares nothing with the original.</summary>
    public static T DeepClone<T>(this T value) where T : class => WireJson.Copy(value);
}
