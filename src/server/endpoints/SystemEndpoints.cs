namespace Quillmoor.Server;

/// <summary>What the title screen asks before anybody has logged in.</summary>
sealed class SystemEndpoints(Transaction transaction)
{
    MasterData Master => transaction.World.MasterData;

    [Get("/system/serverTime")]
    public GetServerTimeResponse ServerTime() => new() { now = WireTime.FormatWithZone(transaction.Now) };

    [Get("/getAssetVersion")]
    public GetAssetVersionApiResponse AssetVersion() => new() { assetVersion = transaction.World.Files.Version };

    /// <summary>A server on the player's own computer has nobody to report launches to, and keeps nothing of them.</summary>
    [Post("/user/launch")]
    public void Launch(UserFirstLaunchRequest request) => new Accounts(transaction).VerifyClient(request.clientKey);

    [Get("/master/getCommonTable")]
    public WrittenAnswer AllTables() => Master.SendAll();

    [Post("/master/getCommonTableByNames")]
    public WrittenAnswer NamedTables(GetCommonTableByNameRequest request) => Master.Send(request.tables);

    [Get("/master/getCommonTableVersions")]
    public GetCommonTableVersionsResponse TableVersions() => new() { commonTableVersions = Master.Versions };
}
