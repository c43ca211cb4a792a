/*
 * Gives derived tests a running server in a temporary folder, driven by a manual clock and a fixed
 * seed. The constructor stores the keys, starts the server and registers a player; the helpers
 * then post requests through Client, while Player reaches into the server directly to arrange or
 * look things up. Restart replaces the server but keeps folder, clock and player. Failures that
 * the server reports are collected and make the test fail at Dispose.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Quillmoor.Engine;

namespace Quillmoor.Server.Tests;

/// <summary>A server of its own with the game's content, and a new player who talks to it over HTTP.</summary>
public abstract class ServerTest : IDisposable
{
    protected static readonly DateTimeOffset Morning = new(2030, 1, 1, 8, 0, 0, TimeSpan.Zero);

    // Making a key pair takes longer than most tests.
    static readonly Lazy<string> SharedKey = new(() => RsaKeyPair.Generate().PrivatePem);

    /// <summary>
    /// The server may report from its own threads, hence a concurrent queue.
    /// </summary>
    readonly ConcurrentQueue<string> failures = [];

    protected ServerTest()
    {
        // The key files must be in place before Start, so that the server uses them.
        Folder.Write("data/keys/log.pem", SharedKey.Value);
        Folder.Write("data/keys/parameters.pem", SharedKey.Value);
        Server = Start(AppContext.BaseDirectory);
        Client = new PlainClient(Server.Address);
        PrivateKey = Client.Register("Ann");
    }

    private protected TemporaryFolder Folder { get; } = new();

    private protected ManualClock Clock { get; } = new(Morning);

    protected LocalServer Server { get; private set; }

    protected PlainClient Client { get; }

    protected string PrivateKey { get; }

    /// <summary>
    /// Belongs to the current server, so one kept from before a Restart must not be used after it.
    /// </summary>
    protected Arrange Player => Server.Player;

    /// <summary>Counts from the next start of the server, as <see cref="Seed"/> does.</summary>
    protected bool IsForDevelopers { get; set; }

    /// <summary>
    /// The constructor has already started a server with 7, so another value takes effect only
    /// after Restart. The same holds for IsForDevelopers.
    /// </summary>
    protected int? Seed { get; set; } = 7;

    public void Dispose()
    {
        // The server stops before its folder is deleted. The check comes last, because a failed
        // assertion would otherwise leave all of that undone.
        Client.Dispose();
        Server.Dispose();
        Folder.Dispose();
        Assert.Empty(failures);
    }

    protected static void AssertRefused(int code, Action call) => Assert.Equal(code, Assert.Throws<RefusedException>(call).Code);

    /// <summary>
    /// The old server is gone before whileDown runs, so the stored files can be changed without it.
    /// The client keeps its object and only learns the new address.
    /// </summary>
    protected void Restart(string? readOnlyFolder = null, Action? whileDown = null)
    {
        Server.Dispose();
        whileDown?.Invoke();
        Server = Start(readOnlyFolder ?? AppContext.BaseDirectory);
        Client.Address = Server.Address;
    }

    /// <summary>Moves the clock, and logs in again as a client would after so long.</summary>
    protected void Wait(TimeSpan span)
    {
        Clock.Advance(span);
        // Only a wait of more than six hours logs in again; after exactly six the old session goes
        // on.
        if (span > TimeSpan.FromHours(6)) Client.LogIn(PrivateKey);
    }

    protected QuestStartQuestResponse StartQuest(int questId, int? agreedCost = null) => Client.Post<QuestStartQuestResponse>(
        "/quest/startQuest",
        new QuestStartQuestRequest { questId = questId, userMonsterPartyId = Player.Parties[0].id, energy = agreedCost });

    protected QuestEndQuestResponse EndQuest(int questId, string summary, int totalDamage = 0) => Client.Post<QuestEndQuestResponse>(
        "/quest/endQuest",
        new QuestEndQuestRequest { questId = questId, result = Seal(summary), totalDamage = totalDamage });

    /// <summary>
    /// The quest is started first, as the id of its progress must open the summary: progress 5
    /// gives "5:1:400:30".
    /// </summary>
    protected QuestEndQuestResponse WinQuest(int questId) => EndQuest(questId, $"{StartQuest(questId).userQuestProgress.id}:1:400:30");

    /// <summary>
    /// Sends the gacha's id as that of its price too, so it suits only a gacha that has a price
    /// with the same id.
    /// </summary>
    protected GacheExecuteResponse Draw(int gachaId, int draws, int ticket = 0, string? hash = null) => Client.Post<GacheExecuteResponse>(
        "/gacha/execute",
        new GachaExecuteRequest { gachaId = gachaId, gachaPriceId = gachaId, executeCount = draws, gachaTicketItemId = ticket },
        hash);

    protected WorldTreeUpdateStatusResponse ReportHatches(int total, params int[] eggIds) => Client.Post<WorldTreeUpdateStatusResponse>(
        "/worldTree/updateStatus", new WorldTreeUpdateStatusRequest { totalHatchedEggCount = total, hatchedUserEggIds = eggIds });

    protected MissionReceiveRewardResponse CollectMission(ulong id) =>
        Client.Post<MissionReceiveRewardResponse>("/mission/receiveReward", new MissionReceiveRewardRequest { userMissionId = id });

    protected ItemConsumeResponse Use(int itemId, int amount = 1, ulong target = 0) =>
        Client.Post<ItemConsumeResponse>("/item/consume", new ItemConsumeRequest { itemId = itemId, amount = amount, targetId = target });

    protected MonsterPartySaveResponse SaveParty(MonsterPartyType type, ulong one, ulong two = 0) =>
        SaveParty(new() { partyType = type, partyNumber = 1, formationId = 1, userMonsterId1 = one, userMonsterId2 = two });

    protected MonsterPartySaveResponse SaveParty(UserMonsterPartyModel party) =>
        Client.Post<MonsterPartySaveResponse>("/monsterParty/save", party);

    protected TownGetInfoResponse Town() => Client.Post<TownGetInfoResponse>("/town/getInfo");

    /// <summary>
    /// Encrypts as a client does, with the public key that the server hands out in its settings.
    /// The text has to fit into one RSA block.
    /// </summary>
    protected string Seal(string summary)
    {
        using var key = RSA.Create();
        key.ImportFromPem(Client.Setting("api_param_encrypt_public_key"));
        return Convert.ToBase64String(key.Encrypt(Encoding.UTF8.GetBytes(summary), RSAEncryptionPadding.Pkcs1));
    }

    /// <summary>
    /// Data goes to the test's own folder, so it outlives a restart, while content is read from the
    /// given one. Warnings are dropped; only reports count as failures.
    /// </summary>
    protected LocalServer Start(string readOnlyFolder) => LocalServer.Start(
        new ServerSettings(Path.Combine(Folder.Path, "data"), readOnlyFolder, Clock, Seed)
        {
            Report = failures.Enqueue,
            Warn = _ => { },
            IsForDevelopers = IsForDevelopers,
        });
}
