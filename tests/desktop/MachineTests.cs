using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public sealed class MachineTests : IDisposable
{
    readonly TemporaryFolder home = new();

    public void Dispose() => home.Dispose();

    [Fact]
    public void A_device_is_the_same_at_each_start()
    {
        string DeviceId() => Machine.PlatformFor(Folders.Under(home.Path), "en").Device.Id;
        string first = DeviceId();
        Assert.Equal(first, DeviceId());

        File.WriteAllText(Directory.GetFiles(home.Path, "device-id", SearchOption.AllDirectories).Single(), "damaged");
        string next = DeviceId();
        Assert.NotEqual(first, next);
        Assert.Equal(next, DeviceId());
    }
}
