namespace Quillmoor.Protocol;

/// <summary>What every request starts with.</summary>
public class ApiRequest
{
    public bool skipGetMasterData;
}
