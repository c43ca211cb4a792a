namespace Quillmoor.Api;

/// <summary>Keeps the master data as new as the server says it is. The pipeline asks it after every answer that it accepts.</summary>
public interface IApiDataHelper
{
    /// <summary>True during a download, whose own calls must not start another.</summary>
    bool IsGetAllMasterDataApiRunning { get; }

    bool HasNewMasterVersion(int serverMasterVersion);

    IEnumerator UpdateAllMasterData();
}
