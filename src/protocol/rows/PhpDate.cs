namespace Quillmoor.Protocol;

/// <summary>A date in the server's object form.</summary>
[Updatable]
public sealed partial class PhpDate
{
    public string date = "";
    public int timezone_type;
    public string timezone = "";
}
