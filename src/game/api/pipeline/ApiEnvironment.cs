namespace Quillmoor.Api;

public enum ApiEnvironment { Local, Dev, Stg, Prd }

/// <summary>The kind of server that this build is made for, which every call names.</summary>
public static class ApiEnvironmentResolver
{
    public const ApiEnvironment Current = ApiEnvironment.Prd;

    public static string ToWireValue(ApiEnvironment environment) => Enum.GetName(environment)?.ToUpperInvariant()
        ?? throw new ArgumentOutOfRangeException(nameof(environment), "Unknown API environment.");
}
