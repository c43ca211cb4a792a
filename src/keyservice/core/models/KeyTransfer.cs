using Turnkey;

namespace HalvikInc.Nimbrel.Sdk.Models;

sealed class InitImportPrivateKeyRequest
{
    public Http.SignedRequest? SignedInitImportPrivateKeyRequest { get; set; }
}

public sealed class InitImportPrivateKeyResponse
{
    public string? ImportBundle { get; set; }
}

/// <summary>The bundle to encrypt a key to, and the ids that it must bear.</summary>
public sealed class InitImportPrivateKeyResult
{
    public string? ImportBundle { get; set; }
    public string? OrganizationId { get; set; }
    public string? UserId { get; set; }
}

sealed class CompleteImportPrivateKeyRequest
{
    public string? ChainType { get; set; }
    public Http.SignedRequest? SignedCompleteImportPrivateKeyRequest { get; set; }
}

public sealed class CompleteImportPrivateKeyResponse : AddressDetail;

public sealed class CompleteImportPrivateKeyResult : AddressDetail;

sealed class ExportPrivateKeyRequest
{
    public string? SourceType { get; set; }
    public Http.SignedRequest? SignedExportPrivateKeyRequest { get; set; }
}

public sealed class ExportPrivateKeyResponse
{
    public string? ExportBundle { get; set; }
}

/// <summary>The bundle to decrypt, and the id that it must bear.</summary>
public sealed class ExportPrivateKeyResult
{
    public string? ExportBundle { get; set; }
    public string? OrganizationId { get; set; }
}
