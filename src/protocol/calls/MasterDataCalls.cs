namespace Quillmoor.Protocol;

/// <summary>An answer that carries common tables.</summary>
public abstract class CommonTablesResponse
{
    public CommonTableDatas commonTables = new();
    public CommonTableVersions commonTableVersions = new();
}

/// <summary>Asks to download every common table.</summary>
public sealed class GetCommonTableRequest : ApiRequest;

public sealed class GetCommonTableResponse : CommonTablesResponse;

/// <summary>Asks to download some of the common tables.</summary>
public sealed class GetCommonTableByNameRequest : ApiRequest
{
    public string[] tables = [];
}

public sealed class GetCommonTableByNameResponse : CommonTablesResponse;

/// <summary>Asks to fetch the versions of the common tables.</summary>
public sealed class GetCommonTableVersionsRequest : ApiRequest;

public sealed class GetCommonTableVersionsResponse
{
    public CommonTableVersions commonTableVersions = new();
}

/// <summary>Asks to download the operation config alone.</summary>
public sealed class GetOperationConfigTableRequest : ApiRequest
{
    public string[] tables = [nameof(CommonTableVersions.OperationConfig)];
}

public sealed class GetOperationConfigTableResponse : CommonTablesResponse;
