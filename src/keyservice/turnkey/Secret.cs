namespace Turnkey;

/// <summary>Key material that is overwritten with zeros when its <c>using</c> ends, however it ends.</summary>
readonly struct Secret(byte[] bytes) : IDisposable
{
    public byte[] Bytes => bytes;

    public void Dispose() => ZeroMemory(bytes);
}
