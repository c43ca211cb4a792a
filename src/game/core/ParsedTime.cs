namespace Quillmoor.Core;

/// <summary>For a countdown, which asks for a row's time in every frame: reads the text only when it is another.</summary>
public sealed class ParsedTime
{
    string text = "";
    DateTime? time;

    public DateTime? Of(string wireTime)
    {
        if (wireTime != text) (text, time) = (wireTime, WireTime.Parse(wireTime));
        return time;
    }
}
