namespace Quillmoor.Api;

public sealed partial class MasterDataCache
{
    readonly List<OperationConfigModel> operationConfigs = [];
    readonly List<StreamControlModel> streamControls = [];

    public void SetOperationConfigs(OperationConfigModel[] rows) => operationConfigs.Refill(rows);
    public void SetStreamControls(StreamControlModel[] rows) => streamControls.Refill(rows);

    [UnusedByGame] public bool HasOperationConfig(string key) => GetOperationConfig(key) is not null;
    public OperationConfigModel? GetOperationConfig(string key) => operationConfigs.Find(row => row.key == key);

    // A setting that is missing, or is not of the type, reads as "", 0 or false.
    public string GetOperationConfigString(string key) => GetOperationConfig(key)?.value ?? "";
    public int GetOperationConfigIntValue(string key) => WireNumber.Integer(GetOperationConfigString(key)) ?? 0;
    public float GetOperationConfigFloatValue(string key) => WireNumber.Float(GetOperationConfigString(key)) ?? 0;
    public bool GetOperationConfigBoolValue(string key) => bool.TryParse(GetOperationConfigString(key), out bool isSet) && isSet;

    /// <summary>Whether a piece of content is withheld from this player. Only an international installation withholds any.</summary>
    public bool CheckStreamControl(StreamControlType type, string id) =>
        GameSettings.Current.IsInternational && streamControls.Exists(row => row.type == type && row.targetId == id);

    public bool CheckStreamControl(StreamControlType type, int id) => CheckStreamControl(type, $"{id}");
}
