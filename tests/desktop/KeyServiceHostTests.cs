using Nimbrel.Storage;
using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public class KeyServiceHostTests
{
    const string Session = "halvik.nimbrel.sdk.session";

    [Fact]
    public void The_start_purges_a_session_in_clear_text_and_keeps_a_sealed_one()
    {
        using var game = TestGame.Start();
        Preferences.SetString(Session, "clear text");
        game.Restart();
        Assert.False(Preferences.HasKey(Session));
        Assert.DoesNotContain(
            Directory.GetFiles(Stage.Current.Platform.Folders.Data),
            file => File.ReadAllText(file).Contains("clear text", StringComparison.Ordinal));

        // A worker reaches the preferences only in a frame.
        var writing = Task.Run(() => new EncryptedPreferencesStorage().Set(Session, "secret"));
        Assert.False(SpinWait.SpinUntil(() => writing.IsCompleted, TimeSpan.FromMilliseconds(200)));
        Assert.True(SpinWait.SpinUntil(StepsUntilWritten, TimeSpan.FromSeconds(30)));

        game.Restart();
        Assert.StartsWith("nimbrel.enc.v1:", Preferences.GetString(Session));
        Assert.Equal("secret", new EncryptedPreferencesStorage().Get(Session));
        // Whoever has a copy of the data folder must not have the session.
        Assert.Empty(Directory.GetFiles(Stage.Current.Platform.Folders.Data, "*.seed", SearchOption.AllDirectories));

        bool StepsUntilWritten()
        {
            game.Steps();
            return writing.IsCompletedSuccessfully;
        }
    }
}
