using System.Runtime.CompilerServices;

namespace Nimbrel.Utils;

static class Guards
{
    public static void NotEmpty(string? value, [CallerArgumentExpression(nameof(value))] string parameterName = "")
    {
        if (string.IsNullOrWhiteSpace(value)) throw new ArgumentException($"{parameterName} cannot be empty", parameterName);
    }
}
