/*
 * Tests how the Android and iOS providers obtain the data-encryption key, how their failures are
 * reported, and what they leave behind in memory. Two fakes stand below them: Android answers Java
 * calls by name, and Keychain fills a buffer and returns a status. Both hand over the very array
 * that they keep, so a test can see afterwards whether the provider wiped it. The later tests
 * cover the seed files of earlier storage, which must be gone before a phone gets its key, or be
 * moved out of the backed-up folder.
 */
using Nimbrel.Adapter;
using Nimbrel.Storage;

namespace Quillmoor.KeyService.Tests;

/// <summary>The phones' providers, down to where Java and native code would begin.</summary>
public class PhoneKeyTests : SdkTest
{
    const string Seed = "nimbrel.sdk.dek.seed";

    /// <summary>
    /// The bytes are not zero, so a wiped buffer can be told from one still holding the key.
    /// </summary>
    static readonly byte[] Key = [.. Enumerable.Repeat((byte)7, 32)];

    /// <summary>
    /// xUnit creates the test class anew for each case, so counters and payload start fresh.
    /// </summary>
    readonly Android android = new();

    [Theory]
    [InlineData(1, 1, "temporarily unable")]
    [InlineData(2, 1, "could not recover")]
    [InlineData(9, 1, "unknown status (9)")]
    [InlineData(1, 33, "malformed result payload")]
    [InlineData(0, 32, "malformed result payload")]
    [InlineData(0, 0, "malformed result payload")]
    public void Every_failure_of_the_keystore_is_transient(byte status, int length, string message)
    {
        // A payload is a status byte, followed by the 32 bytes of the key on success. The last
        // three cases break this rule: a failure that still carries a key (33 bytes), a success
        // one byte short (32), and no bytes at all.
        android.Payload = [.. Key.Prepend(status).Take(length)];
        FailsForNow(message, AndroidProvider());
        AssertLeftClean();
    }

    [Fact]
    public void A_key_without_secure_hardware_is_warned_of_once()
    {
        // That the warning was given is remembered statically, so another test may already have
        // used it up.
        AndroidKeystoreDataEncryptionKeyProvider.ResetSoftwareBackedWarningForTests();
        var provider = AndroidProvider();
        // Status 0 gives the key without a warning. Status 3 gives it too but warns, and its
        // second round must add no further warning.
        foreach (byte status in new byte[] { 0, 3, 3 })
        {
            // The payload is built again in each round because the provider has wiped the previous
            // array.
            android.Payload = [status, .. Key];
            Assert.Equal(Key, provider.GetOrCreateDek());
            AssertLeftClean();
        }
        Assert.Equal(1, App.Warnings("not backed by secure hardware"));
    }

    /// <summary>
    /// The first number is what entering the JNI scope returns: 0 for a thread that was attached
    /// before, 1 for one attached now, which must be detached, and a negative number for an error.
    /// The second is the result of leaving.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, null)]
    [InlineData(1, 0, 1, null)]
    [InlineData(1, -1, 1, "could not be detached (JNI result -1).")]
    [InlineData(-2, 0, 0, "could not enter the Android JNI scope (JNI result -2).")]
    public void Only_a_thread_that_the_sdk_attached_is_detached(int enter, int exit, int detachments, string? failure)
    {
        // If entering fails, the Java side is never asked, so nobody would wipe a payload and the
        // check for leftovers would fail without cause.
        android.Payload = enter < 0 ? [] : [0, .. Key];
        var provider = AndroidProvider(enter, exit);
        if (failure is null) Assert.Equal(Key, provider.GetOrCreateDek());
        else Assert.EndsWith(failure, FailsForNow("failed before returning a status", provider).InnerException?.Message);

        Assert.Equal(detachments, android.Detachments);
        AssertLeftClean();
    }

    [Fact]
    public void Without_an_activity_the_thread_is_still_detached()
    {
        android.HasActivity = false;
        Assert.Equal("The current Android activity is unavailable.", FailsForNow("", AndroidProvider()).InnerException?.Message);
        // The thread was attached before the activity was looked for, so the failure must still
        // pass through the detaching.
        Assert.Equal(1, android.Detachments);
        AssertLeftClean();
    }

    [Theory]
    [InlineData(-25299, "is wedged")]
    [InlineData(-25308, "could not supply the data-encryption key (OSStatus -25308).")]
    [InlineData(null, "failed before returning an OSStatus")]
    public void Every_failure_of_the_keychain_is_transient(int? status, string message)
    {
        var keychain = new Keychain(status);
        FailsForNow(message, new IosKeychainDataEncryptionKeyProvider(keychain));
        // The fake writes the key before it reports its failure, so the provider has to wipe its
        // buffer on the failing paths too.
        Assert.Equal(new byte[32], keychain.Filled);
    }

    [Fact]
    public void The_keychain_is_out_of_reach_on_a_desktop() =>
        Assert.IsType<PlatformNotSupportedException>(FailsForNow("", new IosKeychainDataEncryptionKeyProvider()).InnerException);

    [Theory]
    [InlineData(DataEncryptionKeyProviderPlatform.IosPlayer)]
    [InlineData(DataEncryptionKeyProviderPlatform.AndroidPlayer)]
    public void A_phone_gets_its_key_once_the_old_seeds_are_gone(DataEncryptionKeyProviderPlatform platform)
    {
        bool isAndroid = platform == DataEncryptionKeyProviderPlatform.AndroidPlayer;
        // Beside the seed lie a temporary file left from writing one, which must go as well, and
        // an unrelated file, which must stay.
        foreach (string name in new[] { Seed, $"{Seed}.0123.tmp", "preferences.json" }) App.Folder.Write(name, "");
        if (isAndroid) App.Folder.Write($"no_backup/{Seed}", "");
        android.Payload = [0, .. Key];

        // The creator for any other platform throws, so picking the wrong branch can't go
        // unnoticed.
        var provider = DataEncryptionKeyProviderFactory.CreateForPlatform(
            platform,
            () => new IosKeychainDataEncryptionKeyProvider(new Keychain(0)),
            () => AndroidProvider(),
            () => throw new("No phone."));
        Assert.Equal(Key, provider.GetOrCreateDek());
        Assert.Equal([App.Folder["preferences.json"]], Directory.GetFiles(App.Folder.Path, "*", SearchOption.AllDirectories));
    }

    [Fact]
    public void Seeds_that_stay_hold_the_key_back()
    {
        StartOnAndroid();
        App.Folder.Write(Seed, "");
        App.Folder.Write($"no_backup/{Seed}", "");
        var keychain = new Keychain(0);
        // The cleaner gets a delete action that does nothing, so both seeds are still there when
        // it looks again.
        var provider =
            new LegacySeedCleanupKeyProvider(new IosKeychainDataEncryptionKeyProvider(keychain), new InterimSeedFileCleaner(_ => { }));

        var cause = FailsForNow("legacy DEK seed could not be removed", provider).InnerException;
        // One inner exception for each seed: the first failure must not keep the second file from
        // being tried.
        Assert.Equal(2, Assert.IsType<AggregateException>(cause).InnerExceptions.Count);
        // The array starts out empty, so 32 zeros mean that the key was fetched and then wiped,
        // not that it was never asked for.
        Assert.Equal(new byte[32], keychain.Filled);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_no_backup_directory_is_looked_for_once_more(bool isThereInTime)
    {
        // With no activity the directory can't be found while the cleaner is being constructed.
        android.HasActivity = false;
        StartOnAndroid();
        var cleaner = new InterimSeedFileCleaner();

        android.HasActivity = isThereInTime;
        // The first deletion looks for the directory once more, and succeeds if the activity has
        // appeared by now.
        Assert.Equal(isThereInTime, Record.Exception(cleaner.DeleteIfPresent) is null);
        android.HasActivity = true;
        // That second look is final: even with an activity present, a cleaner that missed it goes
        // on failing.
        Assert.Equal(isThereInTime, Record.Exception(cleaner.DeleteIfPresent) is null);
    }

    [Fact]
    public void A_seed_moves_out_of_the_backup_and_gives_the_same_key()
    {
        // The first key is taken before Android is switched on, so its seed is written where the
        // app's backup would include it.
        byte[] before = new InterimDeviceBoundKeyProvider().GetOrCreateDek();
        Directory.CreateDirectory(App.Folder["no_backup"]);
        StartOnAndroid();

        Assert.Equal(before, new InterimDeviceBoundKeyProvider().GetOrCreateDek());
        // Exactly one file is left, in the no-backup directory, so the seed was moved and not
        // copied.
        Assert.Equal([Path.Combine(android.NoBackupPath, Seed)], Directory.GetFiles(App.Folder.Path, "*", SearchOption.AllDirectories));
    }

    static DataEncryptionKeyException FailsForNow(string message, IDataEncryptionKeyProvider provider)
    {
        // Transient tells callers to try again later. A failure taken as permanent could lead them
        // to give up data that the key still opens.
        var failure = Fails<DataEncryptionKeyException>(message, () => provider.GetOrCreateDek());
        Assert.Equal(DataEncryptionKeyFailureKind.Transient, failure.FailureKind);
        return failure;
    }

    /// <summary>
    /// Sets the platform and the Java fake before restarting, so that whatever is set up anew finds
    /// them in place.
    /// </summary>
    void StartOnAndroid()
    {
        android.NoBackupPath = App.Folder["no_backup"];
        App.Platform = DataEncryptionKeyProviderPlatform.AndroidPlayer;
        App.Java = android;
        App.Restart();
    }

    /// <summary>
    /// By default the thread is attached by the SDK and detached without an error.
    /// </summary>
    AndroidKeystoreDataEncryptionKeyProvider AndroidProvider(int enter = 1, int exit = 0)
    {
        StartOnAndroid();
        var scopes = new EngineAndroidJniThreadScopeFactory(_ => enter, (_, token) =>
        {
            // The token is the number that entering returned. Adding it counts one detachment for
            // 1, and would show any other token as a wrong sum.
            android.Detachments += token;
            return exit;
        });
        return new(new NativeAndroidKeystoreBridge(scopes, new EngineAndroidKeystoreJavaInvoker()));
    }

    /// <summary>
    /// After a call the shared payload is zeroed, the Java handles are closed, and the copy kept on
    /// the Java side is cleared.
    /// </summary>
    void AssertLeftClean()
    {
        Assert.DoesNotContain(android.Payload, value => value != 0);
        Assert.Equal((0, false), (android.OpenHandles, android.HoldsCopy));
    }

    /// <summary>Fills the buffer whatever it then says; without a status it throws.</summary>
    sealed class Keychain(int? status) : IIosKeychainBridge
    {
        public byte[] Filled { get; private set; } = [];

        public int CopyOrCreateDek(byte[] destination)
        {
            // Keeps the provider's own array and not a copy, so later wiping shows up here.
            Filled = destination;
            Key.CopyTo(destination, 0);
            return status ?? throw new DllNotFoundException();
        }
    }

    sealed class Android : IAndroidJava
    {
        public byte[] Payload { get; set; } = [];
        public bool HasActivity { get; set; } = true;
        public string NoBackupPath { get; set; } = "";
        public int Detachments { get; set; }
        public int OpenHandles { get; private set; }
        public bool HoldsCopy { get; private set; }

        public nint JavaVm => 1;
        public string PlayerClassName => "Player";

        public IJavaObject FindClass(string name) => Open(name);

        /// <summary>
        /// Counts a handle when it is opened, and Dispose takes it off again, so a leak leaves the
        /// count above zero.
        /// </summary>
        Handle Open(string name)
        {
            OpenHandles++;
            return new Handle(this, name);
        }

        object? Answer(string member)
        {
            const string Bridge = "com.halvik.nimbrel.securestorage.NimbrelSecureStorage";
            // Copying the key sets the flag and any other call to the bridge lowers it. Calls to
            // the activity or file don't touch it.
            if (member.StartsWith(Bridge)) HoldsCopy = member == $"{Bridge}.copyOrCreateDek";
            return member switch
            {
                "Player.currentActivity" => HasActivity ? Open("Activity") : null,
                "Activity.getNoBackupFilesDir" => Open("File"),
                "File.getAbsolutePath" => NoBackupPath,
                $"{Bridge}.copyOrCreateDek" => Payload,
                $"{Bridge}.clearLastDekPayload" => null,
                _ => throw new MissingMemberException(member),
            };
        }

        /// <summary>
        /// Joins its own name to the member's, as in "Activity.getNoBackupFilesDir", and passes
        /// that to Answer. Fields and methods, static or not, take the same way, and arguments are
        /// ignored.
        /// </summary>
        sealed class Handle(Android android, string name) : IJavaObject
        {
            public T? GetStatic<T>(string field) => Call<T>(field);

            public T? Call<T>(string method, params object[] arguments) => (T?)android.Answer($"{name}.{method}");

            public T? CallStatic<T>(string method, params object[] arguments) => Call<T>(method);

            public void CallStatic(string method, params object[] arguments) => Call<object>(method);

            public void Dispose() => android.OpenHandles--;
        }
    }
}
