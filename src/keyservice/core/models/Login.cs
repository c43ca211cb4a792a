namespace HalvikInc.Nimbrel.Sdk.Models;

public sealed class InitOtpLoginRequest
{
    public string? Email { get; set; }
}

public sealed class InitOtpLoginResponse
{
    public string? OtpId { get; set; }
}

public sealed class CompleteOtpLoginRequest
{
    public string? Email { get; set; }
    public string? OtpId { get; set; }
    public string? OtpCode { get; set; }
    public string? TargetPublicKey { get; set; }
    public bool Signup { get; set; }
}

/// <summary>What the service says of a completed login.</summary>
public abstract class OtpLogin
{
    public UserResponse? User { get; set; }
    public string? SessionJwt { get; set; }
    public bool IsNewUser { get; set; }
    public AccountSourceResponse? AccountSource { get; set; }
    public AccountResponse? Account { get; set; }
    public AccountAddressResponse?[]? AccountAddresses { get; set; }
}

public sealed class CompleteOtpLoginResponse : OtpLogin;

/// <summary>The service's answer, and the key that was made for this login.</summary>
public sealed class CompleteOtpLoginResult : OtpLogin
{
    public KeyPair? KeyPair { get; set; }
}

/// <summary>P-256 in lower-case hexadecimal; the public key is compressed.</summary>
public sealed class KeyPair
{
    public string? PublicKey { get; set; }
    public string? PrivateKey { get; set; }
}
