namespace Quillmoor.Api;

/// <summary>Reads the server's clock.</summary>
[ApiPath("/system/serverTime", HttpMethod.GET, ignoreErrorHandling: true)]
public sealed class GetServerTimeApi : ApiBase<GetServerTimeRequest, GetServerTimeResponse>;

/// <summary>Reads the version of the newest assets.</summary>
[ApiPath("/getAssetVersion", HttpMethod.GET, authorized: false, ignoreErrorHandling: true)]
public sealed class GetAssetVersionApi : ApiBase<GetAssetVersionApiRequest, GetAssetVersionApiResponse>
{
    protected internal override bool NeedsMasterData => false;
}

/// <summary>Fetches the pages of a story.</summary>
[ApiPath("/tutorial/story", HttpMethod.GET)]
public sealed class TutorialStoryApi : ApiBase<TutorialStoryRequest, TutorialStoryResponse>;
