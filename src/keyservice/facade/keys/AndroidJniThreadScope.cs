using System.Runtime.InteropServices;
using Nimbrel.Adapter;

namespace Nimbrel.Storage;

enum AndroidJniThreadAttachmentOwnership { Borrowed = 0, AttachedBySdk = 1 }

/// <summary>The time in which a thread is attached to the Java machine. Disposing never throws: it leaves its failure here.</summary>
interface IAndroidJniThreadScope : IDisposable
{
    AndroidJniThreadAttachmentOwnership Ownership { get; }
    Exception? ExitFailure { get; }
}

interface IAndroidJniThreadScopeFactory
{
    IAndroidJniThreadScope Enter();
}

sealed class EngineAndroidJniThreadScopeFactory(Func<nint, int> enter, Func<nint, int, int> exit) : IAndroidJniThreadScopeFactory
{
    public EngineAndroidJniThreadScopeFactory()
        : this(AndroidJniThreadNativeMethods.EnterThreadScope, AndroidJniThreadNativeMethods.ExitThreadScope) { }

    public IAndroidJniThreadScope Enter()
    {
        nint javaVm = EngineHost.Current.Java?.JavaVm ?? 0;
        if (javaVm == 0) throw new InvalidOperationException("The Android JVM pointer is unavailable.");

        var ownership = (AndroidJniThreadAttachmentOwnership)enter(javaVm);
        return Enum.IsDefined(ownership)
            ? new EngineAndroidJniThreadScope(javaVm, ownership, exit)
            : throw new InvalidOperationException($"The current thread could not enter the Android JNI scope (JNI result {ownership:D}).");
    }
}

/// <summary>Detaches only a thread that the SDK has attached: any other is still needed by whoever attached it.</summary>
sealed class EngineAndroidJniThreadScope(nint javaVm, AndroidJniThreadAttachmentOwnership ownership, Func<nint, int, int> exit)
    : IAndroidJniThreadScope
{
    bool disposed;

    public AndroidJniThreadAttachmentOwnership Ownership => ownership;
    public Exception? ExitFailure { get; private set; }

    public void Dispose()
    {
        if (disposed || ownership == AndroidJniThreadAttachmentOwnership.Borrowed) return;
        disposed = true;
        try
        {
            if (exit(javaVm, (int)ownership) is not 0 and var result)
                ExitFailure = new InvalidOperationException(
                    $"The SDK-owned Android JNI thread attachment could not be detached (JNI result {result}).");
        }
        catch (EntryPointNotFoundException missing)
        {
            ExitFailure = missing;
        }
    }
}

static class AndroidJniThreadNativeMethods
{
    const string NativeLibrary = "nimbrel_secure_storage_jni";

    [DllImport(NativeLibrary, EntryPoint = "NimbrelAndroidJniEnterThreadScope")]
    public static extern int EnterThreadScope(nint javaVm);

    [DllImport(NativeLibrary, EntryPoint = "NimbrelAndroidJniExitThreadScope")]
    public static extern int ExitThreadScope(nint javaVm, int ownershipToken);
}
