using System.Text;

namespace Quillmoor.Server;

/// <summary>The JSON that answers a request. One that is sent to many is zipped only once.</summary>
sealed class WrittenAnswer(string json)
{
    readonly Lazy<byte[]> zipped = new(() => ResponseContent.Zip(Encoding.UTF8.GetBytes(json)));

    public string Json => json;

    public bool IsLong => json.Length > 100_000;

    public string SealFor(Call call) => ResponseContent.SealZipped(zipped.Value, call.ContentKey);
}
