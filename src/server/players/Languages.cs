namespace Quillmoor.Server;

/// <summary>What a player reads. An account may be open on two devices that speak different languages, and each is told in its own.</summary>
sealed class Languages(Player player)
{
    const int MostDevices = 8;

    List<DeviceLanguage> Spoken => player.Profile.languages;

    string Device => player.Transaction.Device;

    /// <summary>On the device that asks. A new one speaks the language that was chosen last.</summary>
    public LanguageType Here => Spoken.Find(other => other.device == Device)?.language ?? player.Profile.language;

    public void Choose(LanguageType language)
    {
        Spoken.RemoveAll(other => other.device == Device);
        Spoken.Add(new() { device = Device, language = language });
        if (Spoken.Count > MostDevices) Spoken.RemoveAt(0);
        player.Profile.language = language;
    }

    /// <summary>For a device on which the player is now: another may choose another language before this one ever does.</summary>
    public void Keep()
    {
        if (!Spoken.Exists(other => other.device == Device)) Choose(Here);
    }
}

/// <summary>The language in which one device speaks.</summary>
sealed class DeviceLanguage
{
    public string device = "";
    public LanguageType language;
}
