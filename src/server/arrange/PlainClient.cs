/*
 * Sends one request at a time to the server and unwraps its answer. The other calls end in Send,
 * which adds the headers, reads the envelope, throws RefusedException if its status isn't Success,
 * and otherwise opens the content with a key made from Token and Device. Register and LogIn
 * replace Token, and later requests carry it, so one of them comes before any call that needs an
 * account.
 */
using System.Net.Http;
using System.Net.Http.Headers;

namespace Quillmoor.Server;

/// <summary>The server's answer was an error.</summary>
public sealed class RefusedException(ApiResponse envelope) : Exception($"{(ErrorType)envelope.type} {envelope.code}: {envelope.message}")
{
    public ErrorType Type => (ErrorType)envelope.type;

    public int Code => envelope.code;
}

/// <summary>Speaks the wire without the game around it, for tests and measures: no retries, no dialogs, no caches.</summary>
public sealed class PlainClient(string address) : IDisposable
{
    /// <summary>
    /// Goes straight to the address, even where the system has a proxy set.
    /// </summary>
    readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    /// <summary>
    /// Paths are appended as they stand and begin with a slash, so this must not end with one.
    /// </summary>
    public string Address { get; set; } = address;

    /// <summary>
    /// Empty until an account is in use; then no Authorization header is sent. It also goes into
    /// the key that opens answers.
    /// </summary>
    public string Token { get; set; } = "";

    public string Device { get; init; } = "plain-client";

    /// <summary>The master data's version, as the last answer told it.</summary>
    public int MasterVersion { get; private set; }

    /// <summary>
    /// Asks the server anew at each call, and throws if no row has that key.
    /// </summary>
    public string Setting(string key) =>
        Post<GetCommonTableByNameResponse>("/master/getCommonTableByNames", new GetOperationConfigTableRequest())
            .commonTables.OperationConfigs.First(row => row.key == key).value;

    /// <summary>The fields with which a wallet proves itself; every way in asks for these.</summary>
    public UserRegisterRequest Credentials(string privateKey)
    {
        string wallet = new QuillmoorWallet(privateKey).GetPublicAddress();
        string password = WalletPassword.Sign(WalletPassword.DefaultPrefix, privateKey, wallet);
        return new UserRegisterRequest
        {
            address = wallet,
            addressKey = password,
            clientKey = Setting("CLIENT_KEY"),
            deviceUniqueId = Device,
        };
    }

    /// <returns>The private key of the new account.</returns>
    public string Register(string name)
    {
        // The key exists only here until it is returned; if the request throws, it is lost with
        // the account it was meant for.
        string privateKey = new QuillmoorWallet().PrivateKey;
        var request = Credentials(privateKey);
        request.userName = name;
        // Assigned only after Send has returned, so this answer is still opened with the token
        // from before.
        Token = Post<UserRegisterResponse>("/user/register", request).token;
        return privateKey;
    }

    public void LogIn(string privateKey) => Token = Post<UserLoginResponse>("/user/login", Credentials(privateKey)).token;

    public TAnswer Get<TAnswer>(string pathAndQuery) => Send<TAnswer>("GET", pathAndQuery);

    /// <summary>
    /// Without a request it sends an empty ApiRequest, so a POST has a JSON body either way.
    /// </summary>
    public TAnswer Post<TAnswer>(string path, object? request = null, string? hash = null) =>
        Send<TAnswer>("POST", path, WireJson.Write(request ?? new ApiRequest()), hash);

    public void Delete(string path, string? hash = null) => Send<object>("DELETE", path, hash: hash);

    /// <param name="hash">The same one again makes it a repetition.</param>
    /// <exception cref="RefusedException">The answer is an error.</exception>
    public TAnswer Send<TAnswer>(string method, string path, string? json = null, string? hash = null)
    {
        using var request = new HttpRequestMessage(HttpMethod.Parse(method), Address + path);
        request.Headers.Add(ApiHeaders.DeviceUniqueId, Device);
        request.Headers.Add(ApiHeaders.Hash, hash ?? ApiHeaders.NewRequestHash());
        if (Token != "") request.Headers.Add(ApiHeaders.Authorization, ApiHeaders.BearerPrefix + Token);
        if (json is not null) request.Content = new StringContent(json, new MediaTypeHeaderValue("application/json"));

        using var response = http.Send(request);
        using var body = new MemoryStream();
        response.Content.ReadAsStream().CopyTo(body);
        // The envelope's own status decides; the HTTP status is not looked at.
        var envelope = ApiResponse.Parse(body.ToArray()) ?? throw new InvalidDataException("The answer has no envelope.");
        // Comes before the version is taken over, so a refusal leaves MasterVersion as it was.
        if (envelope.status != (int)StatusCode.Success) throw new RefusedException(envelope);
        MasterVersion = envelope.masterDataLatestId;
        return WireJson.Read<TAnswer>(ResponseContent.Open(envelope.content, ApiHeaders.ContentKey(Token, Device)));
    }

    public void Dispose() => http.Dispose();
}
