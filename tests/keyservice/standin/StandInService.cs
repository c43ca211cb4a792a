/*
 * Plays the account and key service in memory, so that a client can be driven over HTTP against
 * known state. `Answer` checks the project key, the path and the content type, then routes on
 * method and path: the two login calls go without a session, the others first pass `UserOf` and
 * then `AnswerUser`. A login has two steps in order: `InitLogin` files a password under a new id,
 * and `CompleteLogin` spends it, creates the user if need be and opens a session. Refused requests
 * leave as a thrown `Refusal` with an HTTP status.
 */
using System.Security.Cryptography;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace Quillmoor.KeyService.Tests.StandIn;

/// <summary>The account and key service: its nine calls, for one project.</summary>
sealed class StandInService(TimeProvider clock)
{
    public const string ApiKey = "project-key-5d1e7a90";
    public const string Prefix = "/tenant";
    public static readonly TimeSpan SessionLength = TimeSpan.FromHours(1);

    /// <summary>
    /// Keyed by the `otpId` from `InitLogin`. The address is kept beside the code because both must
    /// match at the second step.
    /// </summary>
    readonly Dictionary<string, (string Email, string Code)> passwords = [];
    /// <summary>
    /// Keyed by the whole token as text. Entries outlive `End`, so the time has to be compared at
    /// each use.
    /// </summary>
    readonly Dictionary<string, (User User, DateTimeOffset End)> sessions = [];
    /// <summary>
    /// Keyed by address with the default comparer, so two spellings that differ in case are two
    /// users.
    /// </summary>
    readonly Dictionary<string, User> users = [];

    public Signer Notarizer { get; } = new();
    /// <summary>
    /// One signer serves the enclaves of all users here, so a client needs a single signer key
    /// whoever logs in.
    /// </summary>
    public Signer EnclaveSigner { get; } = new();

    /// <summary>The one-time password that each address was last sent.</summary>
    public Dictionary<string, string> Inbox { get; } = [];

    /// <summary>
    /// Throws `KeyNotFoundException` until the address has completed a login, the only step that
    /// adds users.
    /// </summary>
    public StandInEnclave EnclaveOf(string email) => users[email].Enclave;

    public object Answer(HttpRequest request, JsonNode body)
    {
        Refusal.Unless(request.Headers["X-API-KEY"] == ApiKey, 401, "Unknown project");
        // Compares whole segments and leaves the rest in `call`:
        // `/tenant/public-api/v1/accounts/list` gives `/accounts/list`, while a path under `/v10`
        // is refused.
        Refusal.Unless(request.Path.StartsWithSegments($"{Prefix}/public-api/v1", out var call), 404, "No such call");
        // The whole header is compared, so `application/json; charset=utf-8` is refused as well.
        Refusal.Unless(request.Method == "GET" || request.ContentType == "application/json", 415, "No JSON");
        return $"{request.Method} {call}" switch
        {
            "POST /auth/otp/init-login" => InitLogin(body.Shaped("email")),
            "POST /auth/otp/complete-login" => CompleteLogin(body.Shaped("email", "otpId", "otpCode", "targetPublicKey", "signup")),
            var other => AnswerUser(other, UserOf(request), request.Query, body),
        };
    }

    /// <summary>
    /// The caller has resolved the session before this runs, so an unknown call gives 404 only with
    /// a valid session and 401 without one.
    /// </summary>
    static object AnswerUser(string call, User user, IQueryCollection query, JsonNode body) => call switch
    {
        "GET /accounts/list" => new { accounts = user.Wallets.Select(wallet => wallet.Account) },
        "GET /accounts/list-addresses" => new { accountAddresses = new[] { user.Find(query["accountId"]).AccountAddress } },
        "GET /accounts/get-address-detail" => user.Find(query["address"]).Detail,
        "POST /accounts/update-display-name" => Rename(user.Find(body.Text("accountId")), (string?)body["displayName"]),
        "POST /private-keys/init-import" =>
            new { importBundle = user.Enclave.InitImport(body.Member("signedInitImportPrivateKeyRequest")) },
        "POST /private-keys/complete-import" => Import(user, body.Text("chainType"), body.Member("signedCompleteImportPrivateKeyRequest")),
        "POST /private-keys/export" => Export(user, body.Text("sourceType"), body.Member("signedExportPrivateKeyRequest")),
        _ => throw new Refusal(404, "No such call"),
    };

    /// <summary>
    /// Does not look whether the address has a user; that is left to `CompleteLogin`. A second
    /// request replaces the `Inbox` entry, while the earlier id keeps its own code in `passwords`.
    /// </summary>
    object InitLogin(JsonNode body)
    {
        string email = body.Text("email");
        string otpId = Guid.NewGuid().ToString();
        Inbox[email] = RandomNumberGenerator.GetHexString(10);
        passwords[otpId] = (email, Inbox[email]);
        return new { otpId };
    }

    object CompleteLogin(JsonNode body)
    {
        string email = body.Text("email");
        string publicKey = body.Text("targetPublicKey");
        // `Remove` comes before the comparison, so a wrong address or code also uses up the
        // password: one attempt for each `otpId`.
        Refusal.Unless(passwords.Remove(body.Text("otpId"), out var sent) && sent == (email, body.Text("otpCode")), 401, "Wrong password");
        // A compressed key is 33 bytes, hence 66 hexadecimal characters.
        Refusal.Unless(publicKey.Length == 66, 400, "No compressed key");

        bool isNewUser = !users.ContainsKey(email);
        // `signup` is read only for a new address. If it is false no user is made, but the
        // password is already spent.
        Refusal.Unless(!isNewUser || (bool)body.Member("signup"), 404, "No such user");
        if (isNewUser) users[email] = new User(new StandInEnclave(EnclaveSigner, clock));

        var user = users[email];
        var end = clock.GetUtcNow() + SessionLength;
        // Whole seconds drop the fraction, so the expiry in the token can lie up to a second
        // before the `End` kept here.
        string sessionJwt = Notarizer.SessionToken(publicKey, end.ToUnixTimeSeconds(), user.Enclave.OrganizationId, user.Enclave.UserId);
        sessions[sessionJwt] = (user, end);
        user.Enclave.Admit(publicKey);

        // The constructor of `User` adds a recovery-phrase account and imports are appended, so
        // index 0 exists and stays that account.
        var first = user.Wallets[0];
        return new
        {
            user = new { id = first.UserId, email, turnkeySubOrgId = user.Enclave.OrganizationId, isAuthenticated = true },
            sessionJwt,
            isNewUser,
            accountSource = first.AccountSource,
            account = first.Account,
            accountAddresses = new[] { first.AccountAddress },
        };
    }

    /// <summary>
    /// The header must split into exactly two parts, so a missing one, which gives a single empty
    /// string, is refused. The end is exclusive: a session opened at second 1,900,000,000 is good
    /// at 1,900,003,599 and refused at 1,900,003,600.
    /// </summary>
    User UserOf(HttpRequest request) =>
        request.Headers.Authorization.ToString().Split(' ') is ["Bearer", var token]
        && sessions.TryGetValue(token, out var session) && clock.GetUtcNow() < session.End
            ? session.User
            : throw new Refusal(401, "No session");

    /// <summary>
    /// A missing or null `displayName` arrives as null and clears the name.
    /// </summary>
    static object Rename(Wallet wallet, string? displayName)
    {
        wallet.DisplayName = displayName;
        return new { account = wallet.Account };
    }

    /// <summary>
    /// The chain fixes the curve and address format, and an unknown one throws before anything is
    /// stored. `EVM` and `evm` are the same here. The address is only a label: key id `k1` gives
    /// `evm:k1`, which `Find` accepts.
    /// </summary>
    static object Import(User user, string chainType, JsonNode signed)
    {
        string chain = chainType.ToLowerInvariant();
        string keyId = chain switch
        {
            "evm" => user.Enclave.Import(signed, "CURVE_SECP256K1", "ADDRESS_FORMAT_ETHEREUM"),
            "solana" => user.Enclave.Import(signed, "CURVE_ED25519", "ADDRESS_FORMAT_SOLANA"),
            _ => throw new Refusal(400, "No such chain"),
        };
        return user.Add("private-key", keyId, chain, address: $"{chain}:{keyId}").Detail;
    }

    /// <summary>
    /// The source type picks the enclave operation and is matched by exact case, unlike the chain
    /// in `Import`.
    /// </summary>
    static object Export(User user, string sourceType, JsonNode signed) => sourceType switch
    {
        "private-key" => new { exportBundle = user.Enclave.ExportPrivateKey(signed) },
        "recovery-phrase" => new { exportBundle = user.Enclave.ExportWalletAccount(signed) },
        _ => throw new Refusal(400, "No such source"),
    };

    sealed class User
    {
        readonly string id = Guid.NewGuid().ToString();

        public User(StandInEnclave enclave)
        {
            Enclave = enclave;
            Add("recovery-phrase", "first-wallet", "evm", enclave.DeriveKey());
        }

        public StandInEnclave Enclave { get; }
        public List<Wallet> Wallets { get; } = [];

        /// <summary>
        /// Ids count up from `a+b &amp;0/é` and are unique only within one user. Left unescaped in
        /// a query, `+` would read as a space and `&amp;` would end the value.
        /// </summary>
        public Wallet Add(string sourceType, string resourceId, string chain, string address)
        {
            // An id that survives a query only if it is escaped.
            Wallets.Add(new Wallet($"a+b &{Wallets.Count}/é", id, sourceType, resourceId, chain, address));
            return Wallets[^1];
        }

        /// <summary>
        /// A missing query value converts to null, which matches no account and gives 404.
        /// </summary>
        public Wallet Find(string? idOrAddress) =>
            Wallets.Find(wallet => wallet.Id == idOrAddress || wallet.Address == idOrAddress) ?? throw new Refusal(404, "No such account");
    }

    /// <summary>An account with its one source and its one address.</summary>
    sealed record Wallet(string Id, string UserId, string SourceType, string ResourceId, string Chain, string Address)
    {
        public string? DisplayName { get; set; }

        /// <summary>
        /// The three objects refer to one another by derived ids: `accountSourceId` must keep the
        /// form of the `id` in `AccountSource`, and `accountId` in `AccountAddress` must equal
        /// `Id`. They are built at each read, so a rename shows in the next answer.
        /// </summary>
        public object Account =>
            new { id = Id, userId = UserId, accountSourceId = $"source {Id}", accountIndex = 0, displayName = DisplayName };
        public object AccountAddress => new { id = $"address {Id}", accountId = Id, address = Address, chainType = Chain };
        public object AccountSource =>
            new { id = $"source {Id}", userId = UserId, sourceType = SourceType, turnkeyResourceId = ResourceId };
        public object Detail => new { account = Account, accountAddress = AccountAddress, accountSource = AccountSource };
    }
}
