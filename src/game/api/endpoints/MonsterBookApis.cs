namespace Quillmoor.Api;

/// <summary>Fetches the player's monster book.</summary>
[ApiPath("/monster/bookList", HttpMethod.GET)]
public sealed class MonsterBookListApi : ApiBase<MonsterBookListRequest, MonsterBookListResponse>;

/// <summary>Fetches one entry of the monster book.</summary>
[ApiPath("/monster/detail", HttpMethod.GET)]
public sealed class MonsterBookDetailApi : ApiBase<MonsterBookDetailRequest, MonsterBookDetailResponse>;
