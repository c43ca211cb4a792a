using Nimbrel;
using Nimbrel.Exceptions;
using Nimbrel.Utils;

namespace Quillmoor.KeyService.Tests;

/// <summary>All three layers, over HTTPS, against the stand-in.</summary>
public class JourneyTests : SdkTest
{
    [Fact]
    public async Task A_user_logs_in_restarts_imports_a_key_exports_it_and_logs_out()
    {
        // The code is fetched from the inbox inside the callback, so it is read when the example
        // asks for it and not before the service has sent it.
        await Example.LogIn(Example.Start(Server.Url, StandInService.ApiKey), Email, () => Task.FromResult(Service.Inbox[Email]));

        App.Restart();
        var sdk = Example.Start(Server.Url, StandInService.ApiKey);
        // The callback throws if it is asked for a code, which proves that this login was served
        // by the session kept on disk across the restart.
        var user = await Example.LogIn(sdk, Email, () => throw new InvalidOperationException("The session should have been found."));
        Assert.Equal(Email, user.GetAuthenticatedData().email);
        Assert.Equal(Service.EnclaveOf(Email).UserId, user.GetAuthenticatedData().sessionJwtPayload?.TurnkeyUserId);

        string? address = await Example.Import(user, "0x" + PrivateKey);
        Assert.NotNull(address);
        // The key went in with the prefix "0x" and comes back without it.
        Assert.Equal(PrivateKey, await Example.Export(user, address));
        // The key must travel encrypted, so its plain digits may not occur in the body of any
        // request.
        Assert.DoesNotContain(Server.Calls, call => call.Body.Contains(PrivateKey));

        sdk.Logout();
        Assert.Empty(App.Disk);
        App.Restart();
        Assert.Throws<NotAuthenticatedException>(() => Example.Start(Server.Url, StandInService.ApiKey).Authenticate());
    }

    [Fact]
    public void The_page_shows_the_example_that_runs()
    {
        // Takes the lines between the first line that is just an opening brace and the file's last
        // line, which is the closing brace. A brace moved to the end of another line would break
        // this.
        string[] example = [.. Read("Example.cs").SkipWhile(line => line != "{").Skip(1).SkipLast(1)];
        string[] shown = [.. Read("keyservice.md").SkipWhile(line => line != "```csharp").Skip(1).TakeWhile(line => line != "```")];
        // Without a csharp block on the page there would be nothing to compare, so that case is
        // caught by itself.
        Assert.NotEmpty(shown);
        // Lines are compared trimmed, because the code is indented deeper in its class than on the
        // page. Their number, order and text must still agree.
        Assert.Equal(example.Select(line => line.Trim()), shown.Select(line => line.Trim()));

        static string[] Read(string name) => File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "page", name));
    }

    [Fact]
    public async Task The_first_account_is_listed_renamed_and_exported()
    {
        var sdk = StartSdk();
        var login = await LogIn(sdk);
        var user = sdk.Authenticate();
        Assert.True(login.isNewUser);
        Assert.Equal((Email, "recovery-phrase"), (login.user?.email, login.accountSource?.sourceType));

        string id = Assert.Single(await user.ListAccountsAsync()).id ?? "";
        // A character outside ASCII and quotation marks show that the name survives JSON escaping
        // in both directions.
        Assert.Equal("羽 \"quill\"", (await user.UpdateAccountDisplayNameAsync(id, "羽 \"quill\"")).displayName);
        string address = Assert.Single(await user.ListAccountAddressesAsync(id)).address ?? "";
        // The exported key is compared with the enclave's own secret, so the right key has come
        // back and not just a well-formed one.
        Assert.Equal(Hex(Service.EnclaveOf(Email).SecretOf(address)), await Example.Export(user, address));
    }

    [Fact]
    public async Task No_secret_reaches_the_log_the_disk_or_a_text_form()
    {
        var sdk = StartSdk();
        var login = await LogIn(sdk);
        var user = sdk.Authenticate();
        await Example.Import(user, PrivateKey);
        // The key pair is made here, so the test knows the private half and can search for it in
        // the output below.
        var target = TurnkeyUtils.GenerateP256KeyPair();
        var export = await user.ExportPrivateKeyAsync(login.accountAddresses?[0]?.address ?? "", target.publicKeyUncompressed);
        // The encryption is given an export bundle where it expects an import bundle. The call has
        // to throw, so that its message can be searched for secrets too.
        var encrypt = new TurnkeyUtils.EncryptPrivateKeyToBundleParams { privateKey = PrivateKey, importBundle = export.exportBundle };
        var decrypt = new TurnkeyUtils.DecryptExportBundleParams { exportBundle = export.exportBundle, embeddedKey = target.privateKey };

        // Gathers what a developer might print: results, parameters, options, exceptions, log
        // lines and the values on disk. A new type that holds a secret belongs in this list.
        object[] shown =
        [
            login, export, target, encrypt, decrypt, user.GetAuthenticatedData(), Options(null),
            new Nimbrel.Models.Api.CompleteOtpLoginResponse { sessionJwt = login.sessionJwt },
            new AuthenticationOptions { Email = Email, SessionJwt = login.sessionJwt, TargetPrivateKey = login.keyPair?.privateKey },
            Assert.Throws<ArgumentException>(() => TurnkeyUtils.EncryptPrivateKeyToBundle(encrypt)),
            Assert.Throws<ArgumentException>(() => TurnkeyUtils.DecryptExportBundle(decrypt)),
            Assert.Throws<ArgumentException>(() => TurnkeyUtils.Uint8ArrayFromHexString(PrivateKey + "x")),
            .. App.Lines, .. App.Disk.Values,
        ];
        string?[] secrets =
        [
            Email, Service.Inbox[Email], StandInService.ApiKey, PrivateKey, target.privateKey, export.exportBundle, login.sessionJwt,
            login.keyPair?.privateKey,
        ];
        // Joining calls ToString on each object, which is the text form under test.
        string all = string.Join('\n', shown);
        // Shows that the log did record the export call, so the search below is not passed merely
        // because nothing was logged.
        Assert.Contains("POST public-api/v1/private-keys/export", all);
        Assert.All(secrets, secret => Assert.DoesNotContain(secret ?? "", all));
    }

    [Fact]
    public async Task Results_and_errors_arrive_on_the_main_thread()
    {
        var sdk = StartSdk();
        await LogIn(sdk);
        var user = sdk.Authenticate();
        // The calls mix success and failure, since an exception has to come back on the main
        // thread just as a result does.
        Func<Task>[] calls =
        [
            () => sdk.InitOtpLoginAsync(Email),
            () => sdk.CompleteOtpLoginAsync(Email, "unknown", "wrong", signup: false),
            user.ListAccountsAsync,
            () => user.ListAccountAddressesAsync("unknown"),
        ];

        foreach (var call in calls)
        {
            // Started on the main thread, so that it can't end before it is being watched.
            var ended =
                await App.Main.Run(() => call().ContinueWith(_ => App.Main.IsCurrent, TaskContinuationOptions.ExecuteSynchronously));
            // The first await ends once the call has been started, the second once it has
            // finished. The continuation runs synchronously on the thread that completes the task,
            // so it tells where the caller's own code would resume.
            Assert.True(await ended);
        }
    }

    [Fact]
    public async Task A_session_that_runs_out_is_refused_by_both_sides_and_removed()
    {
        var sdk = StartSdk();
        await LogIn(sdk);
        var user = sdk.Authenticate();
        // Moves the clock by exactly the session's length, so the token has just run out.
        Clock.Advance(StandInService.SessionLength);

        // Drops the calls made by the login, so that the empty list below speaks for the three key
        // operations alone.
        Server.Calls.Clear();
        await Assert.ThrowsAsync<TokenExpiredException>(user.InitImportPrivateKeyAsync);
        await Assert.ThrowsAsync<TokenExpiredException>(() => user.CompleteImportPrivateKeyAsync("bundle", "evm"));
        await Assert.ThrowsAsync<TokenExpiredException>(() => user.ExportPrivateKeyAsync("address", UncompressedKey));
        // Key operations check the expiry themselves and fail before a request is sent. Listing
        // accounts does go out, and there the server refuses with 401.
        Assert.Empty(Server.Calls);

        Assert.Equal(401, (await Assert.ThrowsAsync<HttpException>(user.ListAccountsAsync)).StatusCode);
        Assert.Throws<TokenExpiredException>(sdk.Authenticate);
        // Once the expiry has been noticed, the useless session must not stay in the store.
        Assert.False(SessionStorage.HasSession());
    }

    [Theory]
    [InlineData("wrong code")]
    [InlineData("full disk")]
    [InlineData("key out of reach")]
    public async Task A_failed_login_leaves_the_earlier_session(string trouble)
    {
        const string Other = "lark@quillmoor.example";
        var sdk = StartSdk();
        await LogIn(sdk);

        // The login is started before the trouble begins, so that completing it is the step that
        // fails.
        var started = await sdk.InitOtpLoginAsync(Other);
        App.IsDiskFull = trouble == "full disk";
        // Without a device id, and after a restart, the key for the stored session can't be had,
        // so the new session can't be saved.
        if (trouble == "key out of reach")
        {
            App.DeviceId = null;
            App.Restart();
        }
        // "0" is sent as the wrong code; the other two cases use the right one and fail later, on
        // this side.
        string code = trouble == "wrong code" ? "0" : Service.Inbox[Other];
        var error = await Assert.ThrowsAsync<SdkException>(() => sdk.CompleteOtpLoginAsync(Other, started.otpId, code, signup: true));

        Assert.Equal("AUTHENTICATION_FAILED", error.ErrorCode);
        Assert.StartsWith("Complete OTP login failed: ", error.Message);
        // The id has to be back before the earlier session can be read. The disk stays full in its
        // case, as reading needs no space.
        App.DeviceId = "device-1";
        Assert.Equal(Email, sdk.Authenticate().GetAuthenticatedData().email);
    }

    [Theory]
    [InlineData(false, "", "NETWORK_ERROR", "Init OTP login response was empty")]
    [InlineData(false, """{"OtpId":"wrong case"}""", "NETWORK_ERROR", "Init OTP login response was empty")]
    [InlineData(false, "{", "NETWORK_ERROR", "Init OTP login failed: Failed to parse JSON response: ")]
    [InlineData(true, "", "AUTHENTICATION_FAILED", "Complete OTP login failed: Complete OTP login response was empty")]
    [InlineData(true, """{"sessionJwt":"a.b.c","user":{}}""", "AUTHENTICATION_FAILED", "Complete OTP login response was missing required")]
    public async Task An_unusable_login_answer_stores_nothing(bool isSecondCall, string answer, string code, string message)
    {
        // No login is started first, because the queued answer is returned whatever id and code
        // are sent.
        var sdk = StartSdk();
        Server.AnswerNextWith(answer);
        var error = await Assert.ThrowsAsync<SdkException>(
            () => isSecondCall ? sdk.CompleteOtpLoginAsync(Email, "id", "code", signup: false) : sdk.InitOtpLoginAsync(Email));

        Assert.Equal(code, error.ErrorCode);
        // The start of the message is compared, since the parser's own words may follow it.
        Assert.StartsWith(message, error.Message);
        Assert.Empty(App.Disk);
    }

    [Theory]
    [InlineData("list", """{"accounts":[{"id":"a"},{"id":""}]}""", "Response missing required field 'account.id'")]
    [InlineData("list", """{"accounts":[null]}""", "Response missing required account")]
    [InlineData("addresses", """{"accountAddresses":[{"id":"a"}]}""", "Response missing required field 'accountAddress.address'")]
    [InlineData("rename", "{}", "Update account display name returned no account")]
    [InlineData("import", """{"account":{"id":"a"},"accountAddress":{"address":"b"}}""", "Response missing required account source")]
    [InlineData("import", """{"account":{"id":"a"},"accountAddress":{"address":"b"},"accountSource":{}}""", "'accountSource.id'")]
    public async Task A_half_filled_answer_counts_as_a_failed_call(string call, string answer, string message)
    {
        // The login comes before the answer is queued, or it would use up the answer meant for the
        // call under test.
        var sdk = StartSdk();
        await LogIn(sdk);
        var user = sdk.Authenticate();
        Server.AnswerNextWith(answer);

        var error = await Assert.ThrowsAsync<HttpException>(() => call switch
        {
            "list" => user.ListAccountsAsync(),
            "addresses" => user.ListAccountAddressesAsync("a"),
            "rename" => user.UpdateAccountDisplayNameAsync("a", "name"),
            _ => user.CompleteImportPrivateKeyAsync("bundle", "evm"),
        });
        // Status 0 tells a caller that the request itself was answered, and that it was the
        // content that could not be used.
        Assert.Equal(0, error.StatusCode);
        Assert.EndsWith(message, error.Message);
    }

    [Fact]
    public async Task A_blank_argument_throws_within_the_call()
    {
        var sdk = StartSdk();
        await LogIn(sdk);
        var user = sdk.Authenticate();

        // The delegates are not awaited: a blank argument must throw at once and not through the
        // returned task, where a caller who doesn't await would miss it.
        Fails<ArgumentException>("accountId cannot be empty", () => user.ListAccountAddressesAsync(" "));
        // Both arguments are blank and the bundle is the one named, so it is checked first.
        Fails<ArgumentException>("encryptedBundle cannot be empty", () => user.CompleteImportPrivateKeyAsync("", ""));
        Fails<ArgumentException>("targetPublicKey cannot be empty", () => user.ExportPrivateKeyAsync("address", ""));
    }
}
