/*
 * Fixes the JSON that requests and answers take on the wire, and how its times and option texts
 * are read. Writing is compared as exact text, since the order of fields and the empty values
 * count. Reading is lenient about fields that are missing, null or unknown, and strict about
 * anything that is no proper answer.
 */
using System.Text.Json;

namespace Quillmoor.Server.Tests;

public class WireJsonTests
{
    [Fact]
    public void Inherited_fields_come_first_and_unset_ones_are_written_empty() => Assert.Equal(
        """{"skipGetMasterData":true,"exchangeId":3,"materialUserMonsterIds":[]}""",
        WireJson.Write(new ExchangeExecuteRequest { skipGetMasterData = true, exchangeId = 3 }));

    [Fact]
    public void Computed_members_stay_off_the_wire()
    {
        // The row does have a bp, computed from its buffs, but as it is no field of the wire
        // format it must not be written.
        Assert.DoesNotContain("\"bp\"", WireJson.Write(new UserStarModel { hpBuff = 3 }));
        Assert.Equal("""{"rank":2,"requiredExpToNext":0,"maxEnergy":0}""", WireJson.Write(new PlayerRankModel { rank = 2 }));
    }

    [Theory]
    [InlineData("""{"user":{"id":18446744073709551615},"newerKey":{"a":[1]}}""")]
    [InlineData("""{"user":{"id":18446744073709551615,"name":null,"gem":null},"userItems":null,"newsContentsOfNotice":null}""")]
    public void What_is_missing_or_null_keeps_its_default(string json)
    {
        var answer = WireJson.Read<TownGetInfoResponse>(json);

        // A null in the JSON must not overwrite a default, so name stays "" and gem stays an
        // object. Only newsContentsOfNotice ends as null, being null by default.
        Assert.Equal((ulong.MaxValue, "", 0), (answer.user?.id, answer.user?.name, answer.user?.gem.freeGemCount));
        Assert.Empty(answer.userItems);
        Assert.Null(answer.newsContentsOfNotice);
    }

    /// <summary>
    /// A null inside a list is refused, unlike a null field, because there is no default that could
    /// stand in for the entry.
    /// </summary>
    [Theory]
    [InlineData("null")]
    [InlineData("""{"userItems":[null]}""")]
    [InlineData("""{"userItems":[{"amount":"many"}]}""")]
    [InlineData("""{"userItems":[{"amount":3""")]
    public void What_is_no_answer_is_refused(string json) => Assert.ThrowsAny<JsonException>(() => WireJson.Read<ItemListResponse>(json));

    [Fact]
    public void Every_request_and_answer_survives_the_wire()
    {
        // New requests and answers are found by base class or by a name ending in Response. They
        // need a constructor without parameters, or CreateInstance throws.
        var records = typeof(ApiRequest).Assembly.GetExportedTypes()
            .Where(type => !type.IsAbstract && (type.IsSubclassOf(typeof(ApiRequest)) || type.Name.EndsWith("Response")));

        Assert.All(records, type =>
        {
            string json = WireJson.Write(Activator.CreateInstance(type)!);
            Assert.Equal(json, WireJson.Write(JsonSerializer.Deserialize(json, type, WireJson.Options)!));
        });
    }

    [Theory]
    [InlineData("2030-01-01 08:00:00")]
    [InlineData("2030-01-01T08:00:00.000000Z")]
    [InlineData("2030-01-01T17:00:00+09:00")]
    public void Times_are_read_as_UTC(string text)
    {
        var time = WireTime.Parse(text);

        // DateTime equality ignores the kind, so that is compared on its own.
        Assert.Equal((new DateTime(2030, 1, 1, 8, 0, 0), DateTimeKind.Utc), (time, time?.Kind));
    }

    [Fact]
    public void An_option_text_repeats_its_last_piece()
    {
        var reader = new ArgumentReader("3_50");

        // The tuple is evaluated from left to right, so each IsEnd is asked between two reads. The
        // third read, past the end, gives 50 again.
        Assert.Equal((3, false, 50, true, 50), (reader.ReadInt32(), reader.IsEnd, reader.ReadInt32(), reader.IsEnd, reader.ReadInt32()));
    }
}
