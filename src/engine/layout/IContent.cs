namespace Quillmoor.Engine;

/// <summary>A component with a size of its own, such as a text or a picture. An object that is "auto" takes that size.</summary>
public interface IContent
{
    float NaturalWidth { get; }

    /// <summary>Pictures keep their size where other things are made as wide as their place.</summary>
    bool IsPicture => false;

    float HeightFor(float width);

    /// <summary>How far below the top a single bare line of text stands.</summary>
    float? BaselineFor(float width) => null;
}
