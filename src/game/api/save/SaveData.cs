using System.Diagnostics.CodeAnalysis;
using System.Text.Json;

namespace Quillmoor.Api;

/// <summary>
/// Keeps the account in the preferences, with its keys and token protected. A private key may be the only way into an account,
/// so what can't be opened or read is never dropped: the player gets the login choices, and the stored text stays.
/// </summary>
public sealed class SaveData : Singleton<SaveData>
{
    readonly DeviceKey deviceKey = new(Path.Combine(Stage.Current.Platform.Folders.Data, "device.key"));

    UserData? userData;
    string[] unopenedKeys = [];

    /// <summary>Read from the preferences when it is first needed, so that an early save can't write over the account.</summary>
    public UserData UserData => userData ??= Read();

    public bool IsLoaded => userData is not null;

    /// <summary>Keeps the accounts of different servers apart.</summary>
    public string Domain { get; } = DefaultDomain();

    string Key => Domain + "UserData";

    public static string DefaultDomain() => $"{NetworkManager.GetServer()}:";

    public IEnumerator Load()
    {
        userData = Read();
        yield return null;
    }

    public IEnumerator Save()
    {
        SaveNow();
        yield return null;
    }

    /// <summary>False, with a line in the log, if the disk refuses.</summary>
    public bool SaveNow()
    {
        try
        {
            Preferences.SetString(Key, WireJson.Write(Protect(UserData)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The account is not saved, because the device key is out of reach: {error.Message}");
            return false;
        }

        Log.Info("アカウントをセーブしました");
        return Preferences.Save();
    }

    /// <summary>The record in memory stays until the next load.</summary>
    public void Delete()
    {
        unopenedKeys = [];
        Preferences.DeleteKey(Key);
        Preferences.Save();
    }

    UserData Read()
    {
        string json = Preferences.GetString(Key);
        Log.Info(json.Length == 0 ? "アカウントがありません" : "アカウントが見つかりました");
        var stored = json.Length == 0 ? new StoredUser() : Parse(json);
        if (stored is not null) deviceKey.Verify(stored._privateKeys);
        if (IsWhole(stored)) return Open(stored);

        string spareJson = Preferences.GetSpareString(Key);
        if (Parse(spareJson) is { _privateKeys: not [] } spare && IsWhole(spare))
        {
            KeepAside(json);
            Preferences.SetString(Key, spareJson);
            Preferences.Save();
            SpareCopies.Current.WasUsed = true;
            return Open(spare);
        }

        SpareCopies.Current.WasLacking = true;
        if (stored is null) KeepAside(json);
        return Open(stored ?? new StoredUser());
    }

    static StoredUser? Parse(string json)
    {
        try
        {
            return WireJson.Read<StoredUser>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    bool IsWhole([NotNullWhen(true)] StoredUser? stored) =>
        stored is not null && Array.TrueForAll(stored._privateKeys, key => deviceKey.Open(key) is not null);

    void KeepAside(string json)
    {
        string aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{Key}.unreadable-{n}").First(key => !Preferences.HasKey(key));
        Preferences.SetString(aside, json);
        Preferences.DeleteKey(Key);
        Log.Error($"The saved account can't be read, and is kept as {aside}.");
    }

    UserData Open(StoredUser stored)
    {
        var keys = stored._privateKeys.Select(text => (Stored: text, Clear: deviceKey.Open(text))).ToList();
        unopenedKeys = [.. keys.Where(key => key.Clear is null).Select(key => key.Stored)];
        if (unopenedKeys.Length > 0) Log.Error($"{unopenedKeys.Length} saved wallet key(s) can't be opened on this device, and are kept.");
        return new UserData
        {
            UserName = stored._userName,
            MainAddress = stored._mainAddress,
            PrivateKeys = [.. keys.Select(key => key.Clear).OfType<string>()],
            Token = deviceKey.Open(stored._token) ?? "",
            UserId = stored._userId,
        };
    }

    StoredUser Protect(UserData user) => new()
    {
        _userName = user.UserName,
        _mainAddress = user.MainAddress,
        _privateKeys = [.. user.PrivateKeys.Select(deviceKey.Protect), .. unopenedKeys],
        _token = deviceKey.Protect(user.Token),
        _userId = user.UserId,
    };

    /// <summary>The record as it is stored: these names, in this order.</summary>
    sealed class StoredUser
    {
        public string _userName = "";
        public string _mainAddress = "";
        public string[] _privateKeys = [];
        public string _token = "";
        public int _userId;
    }
}
