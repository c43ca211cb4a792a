using System.Text.Json;

namespace Quillmoor.Api;

/// <summary>
/// Keeps the account in the preferences, with its keys and token protected. A private key may be the only way into an account,
/// so what can't be opened or read is never dropped: the player gets the login choices, and the stored text stays.
/// </summary>
public sealed class SaveData : Singleton<SaveData>, IDisposable
{
    readonly DeviceKey deviceKey = new(Path.Combine(Stage.Current.Platform.Folders.Data, "device.key"));

    UserData? userData;
    bool isUnsaved;
    string[] unopenedKeys = [];

    /// <summary>As it was read. It may hold more than this build knows, and passes that on.</summary>
    StoredUser stored = new();

    /// <summary>Read from the preferences when it is first needed, so that an early save can't write over the account.</summary>
    public UserData UserData => userData ??= Read();

    [UnusedByGame] public bool IsLoaded => userData is not null;

    /// <summary>Whether the server has let this login in since it was loaded. Only then do the spare copies follow it.</summary>
    public bool IsAccepted { get; set; }

    /// <summary>Keeps the accounts of different servers apart.</summary>
    public string Domain { get; } = DefaultDomain();

    string Key => Domain + "UserData";

    public static string DefaultDomain() => $"{NetworkManager.GetServer()}:";

    /// <summary>Reads the record anew, unless the disk has refused the one in memory: that may be the only one of a new account.</summary>
    public IEnumerator Load()
    {
        IsAccepted = false;
        if (!isUnsaved) userData = Read();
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
        isUnsaved = !TrySave();
        return !isUnsaved;
    }

    bool TrySave()
    {
        try
        {
            Protect(UserData);
            Preferences.SetString(Key, StoredJson.Write(stored));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The account is not saved, because the device key is out of reach: {error.Message}");
            return false;
        }

        Log.Info("アカウントをセーブしました");
        if (!Preferences.Save()) return false;

        if (IsAccepted)
        {
            deviceKey.Verify(stored._privateKeys);
            Preferences.KeepCopy();
        }
        return true;
    }

    /// <summary>Saves the login anew if somebody has deleted the game's folder during play, as the server does with its part.</summary>
    public void Dispose()
    {
        if (IsAccepted && !deviceKey.Exists) SaveNow();
    }

    /// <summary>For a login whose account is not there: takes that of a spare copy, if there is one that fits.</summary>
    public bool TryOlderLogin(Predicate<UserData> fits)
    {
        string? older = Preferences.GetSpareStrings(Key).FirstOrDefault(
            json => ConditionOf(json) == Condition.Whole && Parse(json) is { } stored && fits(Open(stored)));
        if (older is not null) Replace(Preferences.GetString(Key), older);
        userData = Read();
        return older is not null;
    }

    /// <summary>The record in memory stays until the next load.</summary>
    public void Delete()
    {
        IsAccepted = false;
        isUnsaved = false;
        unopenedKeys = [];
        Preferences.DeleteKey(Key);
        Preferences.Save();
    }

    UserData Read()
    {
        string json = Preferences.GetString(Key);
        Log.Info(json.Length == 0 ? "アカウントがありません" : "アカウントが見つかりました");
        var condition = ConditionOf(json);
        if (condition != Condition.Whole && FindBetter(condition) is { } copy)
        {
            Replace(json, copy);
            json = copy;
            condition = ConditionOf(json);
        }
        if (json.Length > 0 && condition != Condition.Whole) Repairs.Current.HasLackedCopy = true;
        if (Parse(json) is { } stored) return Open(stored);

        KeepAside(json);
        Preferences.DeleteKey(Key);
        return new UserData();
    }

    Condition ConditionOf(string json)
    {
        if (Parse(json) is not { _privateKeys: { Length: > 0 } keys }) return Condition.HasNoKeys;
        deviceKey.Verify(keys);
        return Array.TrueForAll(keys, key => deviceKey.Open(key) is not null) ? Condition.Whole : Condition.HasLockedKeys;
    }

    string? FindBetter(Condition present)
    {
        var copies = Preferences.GetSpareStrings(Key);
        return copies.FirstOrDefault(copy => ConditionOf(copy) == Condition.Whole)
            ?? copies.FirstOrDefault(copy => ConditionOf(copy) > present);
    }

    static StoredUser? Parse(string json)
    {
        try
        {
            return json.Length == 0 ? new StoredUser() : StoredJson.Read<StoredUser>(json);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    void Replace(string json, string copy)
    {
        if (json.Length > 0) KeepAside(json);
        Preferences.SetString(Key, copy);
        Preferences.Save();
        Repairs.Current.HasUsedCopy = true;
    }

    void KeepAside(string json)
    {
        string aside = Enumerable.Range(1, int.MaxValue).Select(n => $"{Key}.unreadable-{n}").First(key => !Preferences.HasKey(key));
        Preferences.SetString(aside, json);
        Log.Error($"The saved account can't be used, and is kept as {aside}.");
    }

    UserData Open(StoredUser read)
    {
        stored = read;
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

    void Protect(UserData user)
    {
        // What another build has stored belongs to that account only.
        if (stored._userId != user.UserId) stored = new StoredUser();
        stored._userName = user.UserName;
        stored._mainAddress = user.MainAddress;
        stored._privateKeys = [.. user.PrivateKeys.Select(deviceKey.Protect), .. unopenedKeys];
        stored._token = deviceKey.Protect(user.Token);
        stored._userId = user.UserId;
    }

    /// <summary>How much of a login is left in a record, from nothing to all.</summary>
    enum Condition { HasNoKeys, HasLockedKeys, Whole }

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
