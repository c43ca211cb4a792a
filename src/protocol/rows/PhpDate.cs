namespace Quillmoor.Protocol;

/// <summary>A date in the server's object form.</summary>
[UnusedByGame]
[Updatable]
public sealed partial class PhpDate
{
    public string date = "";
    public int timezone_type;
    public string timezone = "";
}
