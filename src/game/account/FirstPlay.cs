namespace Quillmoor.Screens;

/// <summary>Whether this device still has the story and the tour before it.</summary>
public static class FirstPlay
{
    const string Key = "FirstTutorial";

    public static bool IsAhead => !Preferences.HasKey(Key);

    public static void PutBehind() => Preferences.SaveInt(Key, 1);
}
