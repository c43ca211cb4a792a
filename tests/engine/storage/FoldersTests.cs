namespace Quillmoor.Tests;

public sealed class FoldersTests
{
    [Fact]
    public void A_folder_given_in_short_can_be_shown_and_opened() =>
        Assert.Equal(Path.Combine(Environment.CurrentDirectory, "second", "data"), new Uri(Folders.Under("second").Data).LocalPath);
}
