namespace Quillmoor.Protocol;

/// <summary>One setting that the server makes for its clients.</summary>
[Updatable]
public sealed partial class OperationConfigModel
{
    public int id;
    public string key = "";
    public string value = "";
}

/// <summary>A piece of content that is withheld from international players.</summary>
[Updatable]
public sealed partial class StreamControlModel
{
    public int id;
    public StreamControlType type;
    public string targetId = "";
}
