/*
 * Checks when an answer that names a newer master version makes the client fetch tables again, and
 * which ones. ScriptedNetwork hands out prepared replies in order and records the requests. A test
 * usually calls Download for a starting state, then Announce, which makes an unrelated call and
 * returns the paths of the calls it set off. Replies must be queued in the order in which the
 * client will ask.
 */
using static Quillmoor.Api.Caches;

namespace Quillmoor.Tests;

public sealed class MasterRefreshTests : IDisposable
{
    const string Versions = "/master/getCommonTableVersions";
    const string ByNames = "/master/getCommonTableByNames";

    readonly ScriptedNetwork network = new();
    readonly TestStage game;

    /// <summary>
    /// The network is a field initialiser and so exists before the stage is built round it.
    /// </summary>
    public MasterRefreshTests() => game = new TestStage(platform => platform with { Http = network });

    static CommonApiDataHelper Helper => CommonApiDataHelper.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Only_tables_whose_version_rose_are_fetched_again()
    {
        Download();
        var tables = new CommonTableDatas { Eggs = [new() { id = 1 }] };
        // Against the state from Download, Skill rises from 3 to 4 and Egg from nothing to 1,
        // Monster stays, and Item falls from 9 to 8. Only the first two are fetched, and Item is
        // still held as 9 afterwards.
        var risen = new CommonTableVersions { Skill = 4, Monster = 7, Item = 8, Egg = 1 };

        Assert.Equal([Versions, ByNames], Announce(6, Answer(6, risen), Answer(6, risen, tables)));

        Assert.Equal(["Skill", "Egg"], WireJson.Read<GetCommonTableByNameRequest>(network.Sent[^1].Body).tables);
        Assert.NotNull(Master.GetEgg(1));
        Assert.Equal((6, 4, 9), (Master.MasterVersion, Master.TableVersions.Skill, Master.TableVersions.Item));
        // The version is now held as 6, so hearing of 6 again sets nothing off.
        Assert.Empty(Announce(6));
    }

    [Fact]
    public void A_table_that_rises_during_the_download_is_fetched_too()
    {
        Download();
        CommonTableVersions first = new() { Skill = 4, Monster = 7, Item = 9 };
        CommonTableVersions then = new() { Skill = 4, Monster = 8, Item = 9 };

        // The reply to the first download already reports Monster 8, so a second download follows
        // for that table alone. Its reply reports nothing newer, which ends the chain.
        Assert.Equal([Versions, ByNames, ByNames], Announce(6, Answer(6, first), Answer(7, then), Answer(7, then)));

        Assert.Equal(["Monster"], WireJson.Read<GetCommonTableByNameRequest>(network.Sent[^1].Body).tables);
    }

    [Fact]
    public void A_newer_master_version_without_newer_tables_fetches_none()
    {
        Download();

        Assert.Equal([Versions], Announce(6, Answer(6, Master.TableVersions)));
        // With no table to fetch, the held master version stays 5, and the helper must not be left
        // marked as running.
        Assert.Equal((5, false), (Master.MasterVersion, Helper.IsGetAllMasterDataApiRunning));
    }

    [Fact]
    public void After_the_caches_are_cleared_the_next_answer_brings_the_tables_back()
    {
        Download();
        // Taken before the clearing, since the scripted replies need the versions that the cache
        // held. The same version 5 then leads to a download, as the tables are gone.
        var versions = Master.TableVersions;
        ApiDataCache.Instance.Clear();

        Announce(5, Answer(5, versions), Answer(5, versions));

        Assert.Equal(["Item", "Monster", "Skill"], WireJson.Read<GetCommonTableByNameRequest>(network.Sent[^1].Body).tables);
    }

    [Fact]
    public void A_refused_download_counts_for_nothing_and_does_not_run_for_ever()
    {
        network.Next(Replies.Error(ErrorType.BackToTitle));

        // The callback fails the test if it runs, for a refused download must not report success.
        game.Run(Helper.GetAllMasterData(callback: () => Assert.Fail("Nothing has arrived.")));

        Assert.False(Helper.IsGetAllMasterDataApiRunning);
        Assert.Empty(Announce(100));
    }

    /// <summary>
    /// Leaves master version 5 with Skill 3, Monster 7 and Item 9, the numbers that the tests
    /// compare against. The tables themselves are empty.
    /// </summary>
    void Download()
    {
        network.Next(Answer(5, new() { Skill = 3, Monster = 7, Item = 9 }));
        game.Run(Helper.GetAllMasterData());
    }

    /// <summary>Makes some call whose answer names a master version, and gives the calls that this sets off.</summary>
    string[] Announce(int masterVersion, params Reply[] further)
    {
        // Forgets the requests of Download, so that the first one recorded is the help call, which
        // is skipped in the result.
        network.Sent.Clear();
        network.Next([Replies.Success(masterVersion: masterVersion), .. further]);
        game.Run(new GetHelpApi().SendRequest());
        return [.. network.Sent.Skip(1).Select(request => request.Path)];
    }

    /// <summary>
    /// One shape of answer serves both the question for versions and the download, so the tests use
    /// it for either.
    /// </summary>
    static Reply Answer(int masterVersion, CommonTableVersions versions, CommonTableDatas? tables = null)
    {
        var answer = new GetCommonTableResponse { commonTableVersions = versions, commonTables = tables ?? new() };
        return Replies.Success(WireJson.Write(answer), masterVersion);
    }
}
