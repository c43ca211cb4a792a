using Nimbrel.Adapter;

namespace Nimbrel.Storage;

interface IAndroidKeystoreJavaInvoker
{
    byte[]? CopyOrCreateDek();

    void ClearLastDekPayload();
}

/// <summary>Calls the Java class that guards the key, which an Android application has to bring along.</summary>
sealed class EngineAndroidKeystoreJavaInvoker : IAndroidKeystoreJavaInvoker
{
    const string BridgeClass = "com.halvik.nimbrel.securestorage.NimbrelSecureStorage";

    static IAndroidJava Java => EngineHost.Current.Java ?? throw new PlatformNotSupportedException("Only an Android player has Java.");

    public byte[]? CopyOrCreateDek()
    {
        using var activity = Java.CurrentActivity() ?? throw new InvalidOperationException("The current Android activity is unavailable.");
        using var bridge = Java.FindClass(BridgeClass);
        return bridge.CallStatic<byte[]>("copyOrCreateDek", activity);
    }

    public void ClearLastDekPayload()
    {
        using var bridge = Java.FindClass(BridgeClass);
        bridge.CallStatic("clearLastDekPayload");
    }
}
