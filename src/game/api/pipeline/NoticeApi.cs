namespace Quillmoor.Api;

/// <summary>An endpoint that tells the player something, and repeats it until a request says that they have read it.</summary>
public abstract class NoticeApi<TRequest, TResponse> : ApiBase<TRequest, TResponse>
    where TRequest : NoticeRequest, new()
    where TResponse : class, new()
{
    protected NoticeApi() => Request.read = 0;
}
