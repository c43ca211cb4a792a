/*
 * Holds the records in which users, accounts, addresses and login answers reach callers, as public
 * fields. DtoMapper fills the account, address, source and user records from the core's. OtpLogin
 * carries what the two kinds of completed login share; CompleteOtpLoginResult extends it with a
 * key pair.
 */
using Nimbrel.Utils;

namespace Nimbrel.Models.Api;

public sealed class AccountResponse
{
    /// <summary>
    /// Empty when the core gave no id, which DtoMapper lets through where identity isn't required,
    /// as for the account of a login.
    /// </summary>
    public string id = "";
    public string? userId;
    public string? accountSourceId;
    public int accountIndex;
    public string? originProjectId;
    public string? displayName;
}

public sealed class AccountAddressResponse
{
    public string? id;
    public string? accountId;
    public string address = "";
    public string? chainType;
    public string? bitcoinAddressType;
}

public sealed class AccountSourceResponse
{
    public string id = "";
    public string userId = "";
    public string? originProjectId;
    public string? sourceType;
    public string? creationMethod;
    public string? turnkeyResourceId;
    public string? displayName;
}

public sealed class UserResponse
{
    public string? id;
    public string? email;
    public string? originProjectId;
    public string? turnkeySubOrgId;
    public string? turnkeyRootUserId;
    public string? deletionStatus;
    public bool isAuthenticated;
}

public sealed class InitOtpLoginResponse
{
    public string otpId = "";
}

/// <summary>What the service says of a completed login.</summary>
public abstract class OtpLogin
{
    public UserResponse? user;
    public string? sessionJwt;
    public bool isNewUser;
    public AccountSourceResponse? accountSource;
    public AccountResponse? account;
    /// <summary>
    /// The array and its elements may both be null: a login is mapped without required identity, so
    /// a null element keeps its place.
    /// </summary>
    public AccountAddressResponse?[]? accountAddresses;
}

public sealed class CompleteOtpLoginResponse : OtpLogin
{
    /// <summary>
    /// Keeps the token out of logs, yet tells a missing one from a present one.
    /// </summary>
    public override string ToString() => $"CompleteOtpLoginResponse(isNewUser={isNewUser}, sessionJwt={Redaction.Of(sessionJwt)})";
}

public sealed class SignupResponse
{
    public UserResponse? user;
    public AccountSourceResponse? accountSource;
    public AccountResponse? account;
    public AccountAddressResponse?[]? accountAddresses;
}
