namespace Nimbrel.Storage;

/// <summary>The source of the one key with which this device seals what it stores. Any thread may ask.</summary>
public interface IDataEncryptionKeyProvider
{
    /// <summary>A new array of 32 bytes, which the caller fills with zeros after use.</summary>
    /// <exception cref="DataEncryptionKeyException">There is no key to be had.</exception>
    byte[] GetOrCreateDek();
}

/// <summary>A provider whose key the operating system protects.</summary>
public interface INativeDataEncryptionKeyProvider : IDataEncryptionKeyProvider;

/// <summary>Only <see cref="Permanent"/> lets the store throw away what was sealed with the key.</summary>
public enum DataEncryptionKeyFailureKind { Transient = 0, Permanent = 1 }

public sealed class DataEncryptionKeyException(DataEncryptionKeyFailureKind failureKind, string message, Exception? innerException = null)
    : Exception(message, innerException)
{
    public DataEncryptionKeyFailureKind FailureKind { get; } = failureKind;

    internal static DataEncryptionKeyException Transient(string message, Exception? cause = null) =>
        new(DataEncryptionKeyFailureKind.Transient, message, cause);
}
