using System.Security.Cryptography;
using System.Text;
using Nimbrel.Adapter;
using static Nimbrel.Storage.DataEncryptionKeyException;

namespace Nimbrel.Storage;

/// <summary>The key of editor and desktop, where no key store is used: derived from a random seed in a file and the device's id.</summary>
public sealed partial class InterimDeviceBoundKeyProvider : IDataEncryptionKeyProvider
{
    // Every stored session depends on these two labels. They are no secret.
    static ReadOnlySpan<byte> Salt => "torvel.crim.oxw.gru.pane.w4"u8;
    const string InfoLabel = "lume.twa.orp.q7|";

    static readonly Lock Gate = new();

    // Emptied when an engine starts.
    static byte[]? cachedDek;

    public byte[] GetOrCreateDek()
    {
        try
        {
            // Before the gate: both may wait for the main thread, which may be waiting at the gate.
            CaptureEngineValues();
            if (cachedDek is null && deviceId is "") deviceId = MainThreadDispatcher.Run(ReadDeviceId);
            lock (Gate) return [.. cachedDek ??= DeriveDek()];
        }
        catch (InvalidOperationException error)
        {
            throw Transient(error.Message, error);
        }
        catch (IOException error)
        {
            throw Transient("The interim DEK seed file could not be read or written.", error);
        }
        catch (UnauthorizedAccessException error)
        {
            throw Transient("The interim DEK seed file could not be accessed.", error);
        }
    }

    internal static void ResetForTests()
    {
        lock (Gate)
        {
            ZeroMemory(cachedDek);
            cachedDek = null;
            noBackupRetryAttempted = false;
        }
    }

    static byte[] DeriveDek()
    {
        using var file = LoadOrCreateSeed();
        if (!file.IsSeedOnly && deviceId is "")
            throw new InvalidOperationException("The DEK seed is device-bound but no device identifier is available.");

        byte[] dek = new byte[32];
        byte[] info = Encoding.UTF8.GetBytes(InfoLabel + (file.IsSeedOnly ? "" : deviceId));
        HKDF.DeriveKey(HashAlgorithmName.SHA256, file.Seed, dek, Salt, info);
        if (file.IsSeedOnly)
            EngineHost.Warn(
                "This Editor/desktop data-encryption key is seed-bound only because no device identifier was available. "
                + "Mobile players use their platform OS-backed provider.");
        return dek;
    }

    static SeedFile LoadOrCreateSeed()
    {
        if (SeedFile.Read(PrimaryPath) is { } present) return WithBackupWarning(present);
        if (noBackupPath is not null && SeedFile.Read(BackedUpPath) is { } older)
            return SeedFile.TryMove(BackedUpPath, PrimaryPath) ? WithBackupWarning(older) : older;

        var drawn = SeedFile.Draw(isDeviceBound: deviceId is not "");
        bool isKept = false;
        try
        {
            var earlier = drawn.WriteUnlessPresent(PrimaryPath);
            isKept = earlier is null;
            return earlier ?? WithBackupWarning(drawn);
        }
        finally
        {
            if (!isKept) drawn.Dispose();
        }
    }

    /// <summary>No file attribute keeps a seed out of a backup, so one that lies outside the no-backup directory gets a warning.</summary>
    static SeedFile WithBackupWarning(SeedFile file)
    {
        if (noBackupPath is null)
            EngineHost.Warn(
                $"The DEK seed was written under {DataDirectoryName} because no Android activity was available. Exclude it (and the app's "
                + "SharedPreferences) from Auto Backup via backup rules; see the README session-persistence notes.");
        return file;
    }
}
