/*
 * Tests how preferences are sealed on disk, what a read does with a value it cannot open, and how
 * the seed file and the device id together make the key. A test prepares the disk, the seed file
 * or the device id through App, restarts where a fresh start matters, and reads back through
 * EncryptedPreferencesStorage. Some tests hand the storage a Keys with a fixed key, which lets
 * them make the key fail at will; others leave it to find its key by the seed file.
 */
using Nimbrel.Storage;

namespace Quillmoor.KeyService.Tests;

public class SealedStorageTests : SdkTest
{
    const string Legacy = "nimbrel-sdk-engine:auth-session";

    string SeedPath => App.Folder["nimbrel.sdk.dek.seed"];

    // Sealed by another program, from the seed 00 01 … 1f: what lies on players' disks must go on opening.
    [Theory]
    [InlineData(1, "nimbrel.enc.v1:AAECAwQFBgcICQoLsMopLdhxahnP4FNbOtDwYDRvFcA9Dw==")]
    [InlineData(0, "nimbrel.enc.v1:AAECAwQFBgcICQoL7LoEVpucx/W9vrUpe4OOG1EhoetZrg==")]
    public void The_stored_forms_stay_what_they_are(byte mode, string stored)
    {
        // A seed file is a version byte, a mode byte and 32 seed bytes, 34 in all. Mode 1 mixes
        // the device id into the key and mode 0 takes the seed alone, so the first case also
        // depends on the device id that the tests start with.
        File.WriteAllBytes(SeedPath, [1, mode, .. Enumerable.Range(0, 32).Select(value => (byte)value)]);
        App.Disk[SessionKey] = stored;
        App.Restart();
        Assert.Equal("héllo", new EncryptedPreferencesStorage().Get(SessionKey));
    }

    [Fact]
    public void Each_write_has_its_own_nonce_and_each_key_is_wiped()
    {
        var keys = new Keys();
        var store = new EncryptedPreferencesStorage(keys);
        store.Set("a", "text");
        string first = App.Disk["a"];
        store.Set("a", "text");

        // Key and text are the same in both writes, so only a new nonce can make the stored values
        // differ.
        Assert.NotEqual(first, App.Disk["a"]);
        Assert.Equal("text", store.Get("a"));
        // Keys holds on to the very arrays it gave out, each filled with 7, so finding nothing but
        // 0 means that the storage wiped them after use. With no key handed out the list would be
        // empty and the test would fail.
        Assert.Equal([0], keys.HandedOut.SelectMany(key => key).Distinct());
        store.Set("a", null);
        Assert.Empty(App.Disk);
    }

    /// <summary>
    /// In turn: no prefix, too few bytes, a character outside Base64, and, for null, a copy of what
    /// is sealed under 'a'. That copy is well-formed and its key is right, so it fails because a
    /// sealed value is bound to the name it was stored under.
    /// </summary>
    [Theory]
    [InlineData("clear text", "Purged a non-encrypted value stored under 'b'.")]
    [InlineData("nimbrel.enc.v1:AAAA", "Encrypted payload is shorter than nonce + tag.")]
    [InlineData("nimbrel.enc.v1:*", "Removed an undecryptable value stored under 'b'.")]
    [InlineData(null, "Removed an undecryptable value stored under 'b'.")]
    public void What_can_never_be_opened_is_removed(string? stored, string warning)
    {
        var store = new EncryptedPreferencesStorage(new Keys());
        store.Set("a", "text");
        App.Disk["b"] = stored ?? App.Disk["a"];
        App.Restart();

        Assert.Null(store.Get("b"));
        Assert.Equal(["a"], App.Disk.Keys);
        Assert.Equal(1, App.Warnings(warning));
    }

    /// <summary>
    /// Both kinds of failure look alike while they last: writes throw and reads give null. Only the
    /// read after the key has come back shows whether the value was kept. Getting "text" also
    /// proves that the failed write of "other" changed nothing.
    /// </summary>
    [Theory]
    [InlineData(DataEncryptionKeyFailureKind.Transient, "text")]
    [InlineData(DataEncryptionKeyFailureKind.Permanent, null)]
    public void Only_a_key_that_is_lost_for_good_costs_the_value(DataEncryptionKeyFailureKind kind, string? afterwards)
    {
        var keys = new Keys();
        var store = new EncryptedPreferencesStorage(keys);
        store.Set("a", "text");

        keys.Failure = kind;
        Assert.Throws<DataEncryptionKeyException>(() => store.Set("a", "other"));
        Assert.Null(store.Get("a"));
        keys.Failure = null;
        Assert.Equal(afterwards, store.Get("a"));
    }

    [Fact]
    public void A_full_disk_fails_writes_and_logouts_but_no_read()
    {
        App.Disk["b"] = "clear text";
        App.Restart();
        var store = new EncryptedPreferencesStorage(new Keys());
        store.Set("a", "text");

        App.IsDiskFull = true;
        Assert.Throws<IOException>(() => store.Set("a", "other"));
        Assert.Equal("text", store.Get("a"));
        // Reading clear text purges it, and here that purge cannot be saved. The read must still
        // give null instead of throwing.
        Assert.Null(store.Get("b"));
        // A delete has to throw, or a logout would seem done while the session still lies on the
        // disk.
        Assert.Throws<IOException>(() => store.Delete("a"));

        App.IsDiskFull = false;
        store.Delete("a");
        Assert.DoesNotContain("a", App.Disk.Keys);
    }

    /// <summary>
    /// The legacy name is purged even if its value has the sealed prefix, the session's name only
    /// if its value lacks it, and other names are left alone even in clear text.
    /// </summary>
    [Theory]
    [InlineData(Legacy, "nimbrel.enc.v1:AAAA", true)]
    [InlineData(SessionKey, """{"email":"wren"}""", true)]
    [InlineData(SessionKey, "nimbrel.enc.v1:AAAA", false)]
    [InlineData("volume", "7", false)]
    public void The_start_purges_sessions_in_clear_text_and_else_writes_nothing(string key, string value, bool isPurged)
    {
        App.Disk[key] = value;
        App.Restart();

        int times = isPurged ? 1 : 0;
        // A purge costs exactly one save and one warning; without one there must be neither.
        Assert.Equal((!isPurged, times, times), (App.Disk.ContainsKey(key), App.Saves, App.Warnings("Removed a legacy plaintext session")));
        // The start must not draw a seed either, so the folder stays empty.
        Assert.Empty(Directory.GetFileSystemEntries(App.Folder.Path));
    }

    [Theory]
    [InlineData("seed deleted")]
    [InlineData("seed of another version")]
    [InlineData("copied to another device")]
    public void A_lost_device_key_costs_the_session_and_leaves_the_store_usable(string loss)
    {
        var store = new EncryptedPreferencesStorage();
        store.Set(SessionKey, "old");
        if (loss == "seed deleted") File.Delete(SeedPath);
        if (loss == "seed of another version") File.WriteAllBytes(SeedPath, [2, .. File.ReadAllBytes(SeedPath)[1..]]);
        // The seed file is intact here, but mixed with another device id it gives another key, so
        // the old value no longer opens.
        if (loss == "copied to another device") App.DeviceId = "device-2";
        App.Restart();

        Assert.Null(store.Get(SessionKey));
        Assert.Equal(loss == "seed of another version" ? 1 : 0, App.Warnings("Discarded a corrupt DEK seed file"));
        store.Set(SessionKey, "new");
        // The second restart shows that the new value opens by what is on the disk, not by a key
        // still held in memory.
        App.Restart();
        Assert.Equal("new", store.Get(SessionKey));
    }

    [Fact]
    public void A_device_id_that_is_missing_for_a_while_costs_nothing()
    {
        var store = new EncryptedPreferencesStorage();
        store.Set(SessionKey, "text");
        // "n/a" counts as no id at all. Unlike a different id, which costs the value, it makes the
        // read give null and leaves both seed and value in place.
        App.DeviceId = "n/a";
        App.Restart();

        Assert.Null(store.Get(SessionKey));
        Assert.Equal(1, App.Warnings("intact. The DEK seed is device-bound but no device identifier is available."));
        App.DeviceId = "device-1";
        // The same storage object succeeds without a restart, so the earlier failure must not be
        // remembered.
        Assert.Equal("text", store.Get(SessionKey));
    }

    [Fact]
    public void Without_a_device_id_the_seed_alone_makes_the_key()
    {
        App.DeviceId = null;
        App.Restart();
        var provider = new InterimDeviceBoundKeyProvider();
        // Eight callers race to make the first seed. All must end up with the same key, or values
        // sealed by a loser of the race could not be opened later.
        Assert.Single(Enumerable.Range(0, 8).AsParallel().Select(_ => Hex(provider.GetOrCreateDek())).ToHashSet());

        Assert.Equal([1, 0], File.ReadAllBytes(SeedPath)[..2]);
        Assert.Equal(1, App.Warnings("seed-bound only"));
        // GetUnixFileMode is not supported on Windows. Elsewhere only the owner may read or write
        // the seed.
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(SeedPath));
    }

    [Fact]
    public void The_second_writer_of_a_seed_takes_the_first_one()
    {
        using var first = SeedFile.Draw(isDeviceBound: true);
        using var second = SeedFile.Draw(isDeviceBound: true);
        // Null means that this call wrote its own seed; otherwise the seed already in the file
        // comes back, and the caller has to use that one.
        Assert.Null(first.WriteUnlessPresent(SeedPath));
        Assert.Equal(first.Seed.ToArray(), second.WriteUnlessPresent(SeedPath)?.Seed.ToArray());
        Assert.Single(Directory.GetFiles(App.Folder.Path));
    }

    [Fact]
    public void A_seed_that_cannot_be_written_is_a_transient_failure()
    {
        // A directory in the file's place makes the write fail on each platform.
        Directory.CreateDirectory(SeedPath);
        var failure =
            Fails<DataEncryptionKeyException>("seed file could not be", () => new InterimDeviceBoundKeyProvider().GetOrCreateDek());
        Assert.Equal(DataEncryptionKeyFailureKind.Transient, failure.FailureKind);
    }

    /// <summary>
    /// Gives a new array at each call, since the storage wipes what it gets, but with the same
    /// content, so that earlier values still open. While Failure is set it throws before anything
    /// is added to HandedOut.
    /// </summary>
    sealed class Keys : IDataEncryptionKeyProvider
    {
        public List<byte[]> HandedOut { get; } = [];
        public DataEncryptionKeyFailureKind? Failure { get; set; }

        public byte[] GetOrCreateDek()
        {
            if (Failure is { } kind) throw new DataEncryptionKeyException(kind, "No key.");
            HandedOut.Add([.. Enumerable.Repeat((byte)7, 32)]);
            return HandedOut[^1];
        }
    }
}
