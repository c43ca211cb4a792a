namespace Quillmoor.Server;

/// <summary>Carries out one call in one transaction and puts the answer, or the refusal, into its envelope.</summary>
sealed class Dispatcher(World world, Dictionary<(string Method, string Path), Endpoint> endpoints)
{
    const int ServerFailure = 500;

    // To seal a long answer keeps a core busy. A crowd that asks for one takes turns, and short answers go out in between.
    readonly SemaphoreSlim turns = new(Math.Max(1, Environment.ProcessorCount / 2));

    [UnusedByGame] public bool Answers(string method, string path) => endpoints.ContainsKey((method, path));

    public async Task<ApiResponse> Answer(Call call)
    {
        try
        {
            var endpoint = endpoints.GetValueOrDefault((call.Method, call.Path)) ?? throw Refusal.Invalid("There is no such endpoint.");
            object? request = endpoint.RequestType is { } type ? call.ReadRecord(type) : null;
            var (answer, envelope) = world.InTransaction(transaction => (
                endpoint.NeedsLogin
                    ? new WrittenAnswer(AnswerPlayer(transaction, call, endpoint, request))
                    : endpoint.Answer(transaction, request),
                // Here, as the next request may bring newer tables, and these rows must not go out under their number.
                Envelope((int)StatusCode.Success)));
            envelope.content = answer.IsLong ? await SealInTurn(answer, call) : answer.SealFor(call);
            return envelope;
        }
        catch (Refusal refusal)
        {
            if (refusal.Type is not (ErrorType.Auth or ErrorType.NgWord)) world.Settings.Refused($"{call.Method} {call.Path}: {refusal.Message}");
            return Error(refusal.Type, refusal.Code, refusal.Message);
        }
        catch (Exception failure) when (DiskTroubles.Of(failure) is { } trouble)
        {
            world.Settings.Warn($"{call.Method} {call.Path} could not be saved: {failure.Message}");
            return Error(ErrorType.Notify, (int)trouble, $"The disk: {trouble}.");
        }
        catch (Exception failure)
        {
            // Whatever went wrong has been rolled back, and one request must not take the server down.
            world.Settings.Report($"{call.Method} {call.Path} failed: {failure}");
            return Envelope(ServerFailure);
        }
    }

    public ApiResponse Error(ErrorType type, int code, string message)
    {
        var envelope = Envelope((int)(type == ErrorType.Auth ? StatusCode.Unauthorized : StatusCode.BadRequest));
        envelope.type = (int)type;
        envelope.code = code;
        envelope.message = message;
        return envelope;
    }

    async Task<string> SealInTurn(WrittenAnswer answer, Call call)
    {
        await turns.WaitAsync();
        try
        {
            return answer.SealFor(call);
        }
        finally
        {
            turns.Release();
        }
    }

    ApiResponse Envelope(int status) => new() { status = status, masterDataLatestId = world.MasterData.LatestVersion };

    string AnswerPlayer(Transaction transaction, Call call, Endpoint endpoint, object? request)
    {
        var log = new AnswerLog(world.Database);
        if (transaction.Sessions.FindPlayer(call.Token) is not { } playerId)
            return log.FindLast(call.Path, call.Hash) ?? throw new Refusal(ErrorType.Auth, ServerErrorCode.TokenUnknown, "Log in again.");
        if (log.Find(playerId, call.Path, call.Hash) is { } earlier) return earlier;

        transaction.Device = call.Device;

        // Saved first: catching up does not make a request one whose answer must be kept.
        transaction.Admit(playerId);
        transaction.Save();

        long writtenBefore = world.Database.RowsWritten;
        string json = endpoint.Answer(transaction.Player(playerId), request).Json;
        transaction.Save();
        if (call.Hash != "" && world.Database.RowsWritten != writtenBefore) log.Keep(playerId, call.Path, call.Hash, json);
        return json;
    }
}
