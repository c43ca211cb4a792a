/*
 * Tests building an authenticated SDK from a session that the app kept itself. The session is
 * checked first, then written to the store, read back, and published as the one that
 * SessionStorage uses. If a step fails, the store's earlier value is put back where it could be
 * read, and nothing is published. MoodyStorage scripts such failures use by use, while the last
 * test watches the warnings given when one published store replaces another.
 */
using System.Text.Json;
using HalvikInc.Nimbrel.Sdk;
using Nimbrel;
using Nimbrel.Exceptions;
using Nimbrel.Storage;
using Nimbrel.Utils;

namespace Quillmoor.KeyService.Tests;

public class RestoreTests : SdkTest
{
    /// <summary>
    /// Builds a new token at each access, valid for 60 seconds from now, so a test that needs the
    /// same session twice must hold on to it.
    /// </summary>
    AuthenticationOptions Kept =>
        new() { Email = Email, SessionJwt = Service.Notarizer.SessionToken(PublicKey, Now + 60), TargetPrivateKey = PrivateKey };

    [Fact]
    public void A_kept_session_is_stored_and_its_store_published()
    {
        var store = new InMemoryStorage();
        var kept = Kept;
        var user = new AuthenticatedNimbrelSdk(Offline(store), kept);

        Assert.Equal(PublicKey, user.GetAuthenticatedData().sessionJwtPayload?.PublicKey);
        // The stored text is compared as a whole, so the order of these properties matters as much
        // as their names and values.
        var record = new
        {
            email = Email,
            sessionJwt = kept.SessionJwt,
            targetPrivateKey = PrivateKey,
            targetPublicKey = PublicKey,
            savedAt = Now
        };
        Assert.Equal(JsonSerializer.Serialize(record), store.Get(SessionKey));
        SessionStorage.Clear();
        // Clearing through SessionStorage empties this very store, which shows that it was
        // published.
        Assert.Null(store.Get(SessionKey));
    }

    [Theory]
    [InlineData("no e-mail", typeof(SdkException), "are all required")]
    [InlineData("no hexadecimal", typeof(SdkException), "not a valid P-256 private key")]
    [InlineData("another key", typeof(SdkException), "JWT public key does not match")]
    [InlineData("forged", typeof(SdkException), "failed signature verification")]
    [InlineData("expired", typeof(TokenExpiredException), "JWT has expired")]
    public void A_bad_session_never_touches_the_store(string flaw, Type expected, string message)
    {
        var kept = Kept;
        if (flaw == "no e-mail") kept.Email = " ";
        if (flaw == "no hexadecimal") kept.TargetPrivateKey = "zz";
        if (flaw == "another key") kept.TargetPrivateKey = TurnkeyUtils.GenerateP256KeyPair().privateKey;
        // A new signer has its own key, so the token is well formed but not signed by the service.
        if (flaw == "forged") kept.SessionJwt = new Signer().SessionToken(PublicKey, Now + 60);
        // The clock moves exactly to the expiry, and that second already counts as expired.
        if (flaw == "expired") Clock.Advance(TimeSpan.FromSeconds(60));

        var store = new MoodyStorage();
        Assert.Contains(message, Assert.Throws(expected, () => new AuthenticatedNimbrelSdk(Offline(store), kept)).Message);
        // Not even a read is allowed before the session has passed its checks.
        Assert.Equal(0, store.Uses);
    }

    // The store is used in this order: read the old, write the new, read the new, put the old back.
    [Theory]
    [InlineData("old", ".!", typeof(SdkException), "old", null)]
    [InlineData("old", "..0", typeof(NotAuthenticatedException), "old", null)]
    [InlineData("old", "..0!", typeof(NotAuthenticatedException), "new", "could not be restored")]
    [InlineData("old", "!.0", typeof(NotAuthenticatedException), "new", "Could not read the existing session")]
    [InlineData(null, "..0", typeof(NotAuthenticatedException), "new", "left as-is rather than cleared")]
    public void A_failed_restore_puts_back_what_it_could_read(string? before, string moods, Type expected, string after, string? warning)
    {
        // With "..0!" the read and the write work, the new value reads as nothing, and putting the
        // old one back throws, so the new value stays and a warning tells of it. With "!.0" the
        // old value was never known, so there is nothing to put back.
        var store = new MoodyStorage(moods) { Value = before };
        Assert.Throws(expected, () => new AuthenticatedNimbrelSdk(Offline(store), Kept));

        // A stored session is a JSON object, so a value beginning with a brace is the new one.
        Assert.Equal(after, store.Value?.StartsWith('{') == true ? "new" : store.Value);
        Assert.Equal(warning is null ? 0 : 1, App.Warnings(warning ?? ""));
        // The failed store was not published, so clearing has no store to work on and says so.
        Fails<InvalidOperationException>("before Nimbrel.Utils.SessionStorage.Clear().", SessionStorage.Clear);
    }

    [Fact]
    public void Taking_the_place_of_another_store_is_warned_of()
    {
        var encrypted = new EncryptedPreferencesStorage();
        NimbrelSdk.Initialize(Offline(encrypted));
        _ = new AuthenticatedNimbrelSdk(Offline(encrypted), Kept);
        // Restoring into the store that is already in use replaces nothing and needs no warning.
        Assert.Equal(0, App.Warnings("now targets"));

        _ = new AuthenticatedNimbrelSdk(Offline(null), Kept);
        Assert.Equal(1, App.Warnings("replacing a different store"));
        SessionStorage.Clear();
        // The clearing reached the newly published store, so the session in the replaced one is
        // still there. That is what the warning is about.
        Assert.NotNull(encrypted.Get(SessionKey));

        _ = new AuthenticatedNimbrelSdk(Offline(encrypted), Kept);
        // The store replaced this time had just been cleared, so the warning can say that no
        // session was left behind.
        Assert.Equal(1, App.Warnings("Nothing was stranded"));
    }

    static SdkOptions Offline(IStorage? store) =>
        new() { ApiUrl = "https://accounts.quillmoor.example", ProjectApiKey = "key", Storage = store };

    /// <summary>One value, and a character for each use of it: '!' throws, '0' reads as nothing, any other works.</summary>
    sealed class MoodyStorage(string moods = "") : ImmediateStorage
    {
        public string? Value { get; set; }
        public int Uses { get; private set; }

        public override string? Get(string key) => NextMood() == '0' ? null : Value;

        public override void Set(string key, string value)
        {
            // The mood comes before the assignment, so a write or deletion that throws leaves the
            // value as it was.
            NextMood();
            Value = value;
        }

        public override void Delete(string key)
        {
            NextMood();
            Value = null;
        }

        /// <summary>
        /// Past the end of the script the character is the null character, which works like any
        /// other. A use that throws is counted too.
        /// </summary>
        char NextMood() => moods.ElementAtOrDefault(Uses++) is not '!' and var mood ? mood : throw new IOException("Not now.");
    }
}
