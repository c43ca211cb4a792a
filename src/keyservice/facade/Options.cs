using HalvikInc.Nimbrel.Sdk;
using Nimbrel.Utils;

namespace Nimbrel;

public sealed class SdkOptions
{
    public string? ProjectApiKey { get; set; }
    public string? ApiUrl { get; set; }

    /// <summary>Null means that nothing is written to disk: the session ends with the process.</summary>
    public IStorage? Storage { get; set; }

    public override string ToString() => $"SdkOptions(ApiUrl={ApiUrl}, ProjectApiKey={Redaction.Of(ProjectApiKey)})";
}

/// <summary>A session that the application has kept itself.</summary>
public sealed class AuthenticationOptions
{
    public string? Email { get; set; }
    public string? SessionJwt { get; set; }
    public string? TargetPrivateKey { get; set; }

    public override string ToString() =>
        $"AuthenticationOptions(Email={EmailRedaction.Reduce(Email)}, SessionJwt={Redaction.Of(SessionJwt)}, "
        + $"TargetPrivateKey={Redaction.Of(TargetPrivateKey)})";
}
