using System.Runtime.ExceptionServices;

namespace Nimbrel.Storage;

interface IAndroidKeystoreBridge
{
    byte[]? CopyOrCreateDek();
}

/// <summary>Asks the Java side for the key from any thread, and leaves neither a copy there nor the thread attached.</summary>
sealed class NativeAndroidKeystoreBridge(IAndroidJniThreadScopeFactory threadScopeFactory, IAndroidKeystoreJavaInvoker javaInvoker)
    : IAndroidKeystoreBridge
{
    readonly IAndroidJniThreadScopeFactory threadScopeFactory =
        threadScopeFactory ?? throw new ArgumentNullException(nameof(threadScopeFactory));
    readonly IAndroidKeystoreJavaInvoker javaInvoker = javaInvoker ?? throw new ArgumentNullException(nameof(javaInvoker));

    public NativeAndroidKeystoreBridge() : this(new EngineAndroidJniThreadScopeFactory(), new EngineAndroidKeystoreJavaInvoker()) { }

    public byte[]? CopyOrCreateDek()
    {
        byte[]? payload;
        var scope = threadScopeFactory.Enter();
        try
        {
            payload = javaInvoker.CopyOrCreateDek();
        }
        finally
        {
            ClearJavaCopy();
            scope.Dispose();
        }

        if (scope.ExitFailure is { } failure)
        {
            ZeroMemory(payload);
            ExceptionDispatchInfo.Throw(failure);
        }
        return payload;
    }

    void ClearJavaCopy()
    {
        try
        {
            javaInvoker.ClearLastDekPayload();
        }
        catch (Exception)
        {
            // It must hide neither the key nor the reason why there is none.
        }
    }
}
