using System.Security.Cryptography;
using Quillmoor.Desktop;
using Quillmoor.Server;

namespace Quillmoor.Tests;

public sealed class StartFailureTests
{
    [Theory]
    [InlineData(typeof(FolderInUseException), "#NO_START_RUNNING")]
    [InlineData(typeof(DamagedSaveException), "\"/saves/quillmoor\"")]
    [InlineData(typeof(UnauthorizedAccessException), "\"the disk has room\"")]
    [InlineData(typeof(CryptographicException), "\"/saves/quillmoor/quillmoor.log\"")]
    public void The_player_reads_why_and_the_button_ends_the_game(Type trouble, string words)
    {
        using var game = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        StartFailure.Explain(Assert.IsAssignableFrom<Exception>(Activator.CreateInstance(trouble, "somewhere")), "/saves/quillmoor");

        game.Do($"see {words}", "tap #CLOSE", "wait 1s");
        Assert.True(Stage.Current.WantsToQuit);
    }
}
