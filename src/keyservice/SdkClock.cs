namespace Quillmoor.KeyService;

/// <summary>The time by which tokens expire and requests are dated.</summary>
public static class SdkClock
{
    public static TimeProvider Source { get; set; } = TimeProvider.System;

    internal static DateTimeOffset Now => Source.GetUtcNow();
}
