namespace Quillmoor.Api;

/// <summary>Keeps the master data as new as the server says it is. The pipeline asks it after every answer that it accepts.</summary>
public interface IApiDataHelper
{
    /// <summary>True during a download, which is then enough for every answer that needs one.</summary>
    bool IsGetAllMasterDataApiRunning { get; }

    bool HasNewMasterVersion(int serverMasterVersion);

    IEnumerator UpdateAllMasterData();
}
