/*
 * Downloads the common tables, whole or by name, and their versions. Both table downloads end in
 * Master.Store, which receives the tables together with the latest master data id. The versions
 * are left to the caller, and the operation config goes to Master on its own. Each call overrides
 * NeedsMasterData with false, because it must work before the tables are there.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Api;

/// <summary>Downloads every common table.</summary>
[ApiPath("/master/getCommonTable", HttpMethod.GET)]
public sealed class GetCommonTableApi : ApiBase<GetCommonTableRequest, GetCommonTableResponse>
{
    protected internal override bool NeedsMasterData => false;

    /// <summary>
    /// The id comes from the surrounding Response, not from the answer that holds the tables.
    /// </summary>
    protected override void OnSuccess(GetCommonTableResponse answer) => Master.Store(answer.commonTables, Response.masterDataLatestId);
}

/// <summary>Downloads some of the common tables.</summary>
[ApiPath("/master/getCommonTableByNames", HttpMethod.POST)]
public sealed class GetCommonTableByNamesApi : ApiBase<GetCommonTableByNameRequest, GetCommonTableByNameResponse>
{
    protected internal override bool NeedsMasterData => false;

    protected override void OnSuccess(GetCommonTableByNameResponse answer) =>
        Master.Store(answer.commonTables, Response.masterDataLatestId);
}

/// <summary>Fetches the versions of the common tables.</summary>
[ApiPath("/master/getCommonTableVersions", HttpMethod.GET)]
public sealed class GetCommonTableVersionsApi : ApiBase<GetCommonTableVersionsRequest, GetCommonTableVersionsResponse>
{
    protected internal override bool NeedsMasterData => false;
}

/// <summary>Downloads the operation config alone.</summary>
[ApiPath("/master/getCommonTableByNames", HttpMethod.POST, ignoreErrorHandling: true)]
public sealed class GetOperationConfigTableApi : ApiBase<GetOperationConfigTableRequest, GetOperationConfigTableResponse>
{
    protected internal override bool NeedsMasterData => false;

    protected override void OnSuccess(GetOperationConfigTableResponse answer)
    {
        // The pattern matches only a list with at least one row and then passes on all of it. Null
        // or an empty list keeps the configs that Master already has. Master.Store isn't called,
        // so no latest id is handed over with this partial download.
        if (answer.commonTables.OperationConfigs is [_, ..] settings) Master.SetOperationConfigs(settings);
    }
}
