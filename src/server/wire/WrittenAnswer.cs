using System.Text;

namespace Quillmoor.Server;

/// <summary>The JSON that answers a request. One that is sent to many is zipped only once, and from then on takes no more than that.</summary>
sealed class WrittenAnswer(string json)
{
    readonly Lock gate = new();
    string? text = json;
    byte[] zipped = [];

    /// <summary>Gone once it has been sealed.</summary>
    public string Json => text ?? throw new InvalidOperationException("The answer has been sealed.");

    public bool IsLong { get; } = json.Length > 100_000;

    public string SealFor(Call call) => ResponseContent.SealZipped(Zipped(), call.ContentKey);

    byte[] Zipped()
    {
        lock (gate)
        {
            if (text is null) return zipped;
            zipped = ResponseContent.Zip(Encoding.UTF8.GetBytes(text));
            text = null;
            return zipped;
        }
    }
}
