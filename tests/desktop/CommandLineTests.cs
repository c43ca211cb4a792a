using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public class CommandLineTests
{
    [Theory]
    [InlineData("--data")]
    [InlineData("--data", "--dev")]
    [InlineData("--data", "")] // what a script hands over whose variable is unset
    public void An_option_without_its_value_is_refused(params string[] words) =>
        Assert.Throws<UsageException>(() => new CommandLine(words).Option("--data"));

    [Theory]
    [InlineData("--language", "jp")] // it once played in English
    [InlineData("--server", "localhost:8080")]
    public void A_value_that_an_option_does_not_know_is_refused(string option, string value) =>
        Assert.Throws<UsageException>(() => PlayCommand.Run(new CommandLine(["no.play", option, value])));
}
