/*
 * Covers what happens when the game cannot start: the explanation on the screen, the language it
 * is told in, and the check for the program's own files. The first test builds an exception of
 * each kind by reflection, hands it to StartFailure.Explain and then acts as the player. The other
 * two need no running game, only temporary folders.
 */
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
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
    [InlineData(typeof(SqliteException), "\"The disk reports errors\"", SQLitePCL.raw.SQLITE_IOERR)]
    [InlineData(typeof(SqliteException), "\"Another program is using\"", SQLitePCL.raw.SQLITE_BUSY)]
    public void The_player_reads_why_and_the_button_ends_the_game(Type trouble, string words, int? code = null)
    {
        using var game = new TestGame(new PlaySetup { Page = Boot.EmptyPage });
        // Only SqliteException takes an error code as its second argument, so the code is passed
        // on just where the case gives one. Activator picks the constructor by these arguments.
        object[] arguments = code is { } number ? ["somewhere", number] : ["somewhere"];
        StartFailure.Explain(Assert.IsAssignableFrom<Exception>(Activator.CreateInstance(trouble, arguments)), "/saves/quillmoor");

        game.Do($"see {words}", "tap #CLOSE", "wait 1s");
        Assert.True(Stage.Current.WantsToQuit);
    }

    /// <summary>
    /// Only a whole file with a known choice yields a language. A file cut off before its closing
    /// brace, an empty object and a missing file all yield null.
    /// </summary>
    [Theory]
    [InlineData("""{"UserLanguage": 2}""", "ja")]
    [InlineData("""{"UserLanguage": 1}""", "en")]
    [InlineData("""{"UserLanguage": 2""", null)]
    [InlineData("{}", null)]
    [InlineData(null, null)]
    public void It_is_told_in_the_language_that_was_chosen_in_the_game(string? preferences, string? language)
    {
        using var profile = new TemporaryFolder();
        if (preferences is not null) File.WriteAllText(Path.Combine(profile.Path, Preferences.FileName), preferences);
        Assert.Equal(language, PlayerLanguage.ChosenIn(profile.Path));
    }

    [Fact]
    public void A_program_that_lacks_its_own_files_does_not_start()
    {
        // The test's own output folder must pass first, or the exception for the empty folder
        // would prove little.
        ProgramFiles.RequireAll(AppContext.BaseDirectory);
        using var unpacked = new TemporaryFolder();
        Assert.Throws<MissingFilesException>(() => ProgramFiles.RequireAll(unpacked.Path));
    }
}
