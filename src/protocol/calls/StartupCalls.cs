namespace Quillmoor.Protocol;

/// <summary>Asks to read the server's clock.</summary>
public sealed class GetServerTimeRequest : ApiRequest;

public sealed class GetServerTimeResponse
{
    public string now = "";
}

/// <summary>Asks to read the version of the newest assets.</summary>
public sealed class GetAssetVersionApiRequest : ApiRequest;

public sealed class GetAssetVersionApiResponse
{
    public int assetVersion;
}

/// <summary>Asks to fetch the pages of a story.</summary>
public sealed class TutorialStoryRequest : ApiRequest
{
    public StoryGroup groupId;
}

public sealed class TutorialStoryResponse
{
    public StoryModel[] stories = [];
}
