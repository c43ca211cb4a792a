namespace Quillmoor.Desktop;

/// <summary>Looks through one kind of content. Any class of this kind in the program joins <c>check</c>, and with that the tests.</summary>
interface IContentCheck
{
    /// <summary>The one word that picks it on the command line.</summary>
    string Name { get; }

    /// <summary>Each begins with its file and line, and says what would have been right. There is an empty stage to work on.</summary>
    IEnumerable<string> Mistakes();
}
