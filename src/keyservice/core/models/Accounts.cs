/*
 * Holds the shapes in which the service describes users, accounts, addresses and key sources, and
 * the request that renames an account. NimbrelJsonContext maps them to camel-case JSON, so
 * renaming a property changes the wire format. They check nothing themselves: a field that the
 * answer omits keeps its default, so AccountService and PrivateKeyService test what they need.
 */
namespace HalvikInc.Nimbrel.Sdk.Models;

public sealed class UserResponse
{
    public string? Id { get; set; }
    public string? Email { get; set; }
    public string? OriginProjectId { get; set; }
    public string? TurnkeySubOrgId { get; set; }
    public string? TurnkeyRootUserId { get; set; }
    public string? DeletionStatus { get; set; }
    /// <summary>
    /// Reads as false when the answer omits it.
    /// </summary>
    public bool IsAuthenticated { get; set; }
}

public sealed class AccountResponse
{
    public string? Id { get; set; }
    public string? UserId { get; set; }
    public string? AccountSourceId { get; set; }
    public int AccountIndex { get; set; }
    public string? OriginProjectId { get; set; }
    public string? DisplayName { get; set; }
}

public sealed class AccountAddressResponse
{
    public string? Id { get; set; }
    public string? AccountId { get; set; }
    public string? Address { get; set; }
    public string? ChainType { get; set; }
    public string? BitcoinAddressType { get; set; }
}

/// <summary>Where the keys of an account come from: its source type is "private-key" or "recovery-phrase".</summary>
public sealed class AccountSourceResponse
{
    public string? Id { get; set; }
    public string? UserId { get; set; }
    public string? OriginProjectId { get; set; }
    /// <summary>
    /// PrivateKeyService ignores its case and refuses to export from a source of any other type.
    /// </summary>
    public string? SourceType { get; set; }
    public string? CreationMethod { get; set; }
    /// <summary>
    /// Must be present to export a "private-key" source; the export of a recovery phrase does not
    /// read it.
    /// </summary>
    public string? TurnkeyResourceId { get; set; }
    public string? DisplayName { get; set; }
}

public sealed class ListAccountsResponse
{
    /// <summary>
    /// AccountService turns a null array into an empty one, but null elements stay in it.
    /// </summary>
    public AccountResponse?[]? Accounts { get; set; }
}

public sealed class ListAccountAddressesResponse
{
    public AccountAddressResponse?[]? AccountAddresses { get; set; }
}

/// <summary>An address, with the account that it belongs to and the source of its key.</summary>
public abstract class AddressDetail
{
    public AccountResponse? Account { get; set; }
    public AccountAddressResponse? AccountAddress { get; set; }
    public AccountSourceResponse? AccountSource { get; set; }
}

/// <summary>
/// The serializer can't create an abstract class, so the answer needs this concrete one.
/// </summary>
public sealed class GetAddressDetailResponse : AddressDetail;

public sealed class UpdateAccountDisplayNameRequest
{
    public string? AccountId { get; set; }
    public string? DisplayName { get; set; }
}

/// <summary>
/// The answer wraps the renamed account in an object, which AccountService unwraps.
/// </summary>
sealed class UpdateAccountDisplayNameEnvelope
{
    public AccountResponse? Account { get; set; }
}
