namespace Quillmoor.Protocol;

/// <summary>
/// The parameter takes a key of content/texts.csv, or the class's constants are such keys: <c>check</c> looks up each of them.
/// </summary>
[AttributeUsage(AttributeTargets.Parameter | AttributeTargets.Class)]
public sealed class TextKeyAttribute : Attribute;

/// <summary>The parameter takes the name of a picture in this folder: <c>check</c> looks up every constant that is passed to it.</summary>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class PictureNameAttribute(string folder = "") : Attribute
{
    public string Folder => folder;
}

/// <summary>A text or picture that the code names, and where. The generator writes one for each.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class NamedContentAttribute(string name, bool isPicture, string place) : Attribute
{
    public string Name => name;
    public bool IsPicture => isPicture;
    public string Place => place;
}
