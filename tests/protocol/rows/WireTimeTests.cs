/*
 * Lists the forms of time text that WireTime.Parse takes and the ones it turns into null instead
 * of throwing. Results are formatted again for the comparison, so Parse and Format are tested
 * together.
 */
namespace Quillmoor.Server.Tests;

public class WireTimeTests
{
    [Theory]
    [InlineData("2028-02-29 15:04:05", "2028-02-29 15:04:05")]
    [InlineData("2030-01-31 15:04", "2030-01-31 15:04:00")]
    [InlineData("2030-01-31", "2030-01-31 00:00:00")]
    [InlineData("2030-01-31T15:04:05Z", "2030-01-31 15:04:05")]
    [InlineData("2030-01-31T15:04:05+09:00", "2030-01-31 06:04:05")]
    [InlineData("31 Jan 2030 15:04", "2030-01-31 15:04:00")]
    [InlineData("2030-02-29 15:04:05", null)]
    [InlineData("2030-01-31 24:00:00", null)]
    [InlineData("2030-01-31 15:04:0x", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void Reads_every_form_of_a_time_as_utc(string? text, string? utc)
    {
        var time = WireTime.Parse(text);
        // An offset is converted, not dropped: 15:04:05+09:00 becomes 06:04:05. Days and hours
        // that do not exist, such as 29 February 2030 or 24:00, give null and do not roll over.
        Assert.Equal(utc, time is { } read ? WireTime.Format(read) : null);
        Assert.True(time is null or { Kind: DateTimeKind.Utc });
    }
}
