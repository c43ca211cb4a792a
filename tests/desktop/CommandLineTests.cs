using Quillmoor.Desktop;

namespace Quillmoor.Tests;

public class CommandLineTests
{
    [Theory]
    [InlineData("--data")]
    [InlineData("--data", "--dev")]
    public void An_option_without_its_value_is_refused(params string[] words) =>
        Assert.Throws<UsageException>(() => new CommandLine(words).Option("--data"));
}
