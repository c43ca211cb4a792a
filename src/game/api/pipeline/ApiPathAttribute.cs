namespace Quillmoor.Api;

public enum HttpMethod { GET, POST, DELETE }

public enum HostType { Application, SecondApplication, CloudFunction }

/// <summary>Where an endpoint is, and how its errors are treated.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ApiPathAttribute(
    string path,
    HttpMethod method,
    bool authorized = true,
    HostType hostType = HostType.Application,
    bool ignoreErrorHandling = false,
    bool ignoreRetry = false) : Attribute
{
    public string Path => path;
    public HttpMethod Method => method;

    /// <summary>Whether the request carries the session's token.</summary>
    public bool Authrized => authorized;

    public HostType HostType => hostType;

    /// <summary>The server's errors go to the caller instead of a dialog, and a call that gets no answer ends without a word.</summary>
    public bool IgnoreErrorHandling => ignoreErrorHandling;

    /// <summary>One attempt only; if that gets no answer, the player is sent back to the title.</summary>
    public bool IgnoreRetry => ignoreRetry;
}
