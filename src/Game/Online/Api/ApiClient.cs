using System.Text;
using Newtonsoft.Json;

namespace Mirevale.Online.Api;

/// <summary>Carries every call that may need a session. Whatever the network does comes back as a response; nothing is thrown.</summary>
public partial class ApiClient
{
    const string AdminKeyEnvVar = GameCommon.ProjectId + "_AdminKey", JsonType = "application/json";

    readonly EngineLogger _log = new("ApiClient");
    readonly JsonSerializerSettings _jsonSettings = new();
    readonly string _baseUrl;
    readonly string? AdminKey = Environment.GetEnvironmentVariable(AdminKeyEnvVar);

    /// <summary>Asked when the server doesn't know the session. True if there is a new one.</summary>
    public Func<Task<bool>> OnTokenExpiredAsync = static () => Task.FromResult(false);

    /// <param name="baseUrl">Ends with a slash. Empty if there is no server: then every call fails.</param>
    public ApiClient(string baseUrl)
    {
        _baseUrl = baseUrl;
        JsonSettingsFactory.SetupSerializer(_jsonSettings);
        LoadTokenFromPrefs();
    }

    public Task<Response<TResponse>> GetAsync<TResponse>(string endpoint, RequestArgs? args = null, CancellationToken cancellation = default) =>
        ExecuteRequestAsync<TResponse>(endpoint, () => Call("GET", endpoint, JsonType, []), args ?? new(), cancellation);

    public Task<Response<TResponse>> PostAsync<TResponse>(string endpoint, ApiRequestBase request, RequestArgs? args = null, CancellationToken cancellation = default)
    {
        args ??= new();
        string json = JsonConvert.SerializeObject(request, _jsonSettings);
        _log.DebugOptimized(() => $"RequestBody: {Masked(json)}");
        byte[] body = Encoding.UTF8.GetBytes(json);
        return ExecuteRequestAsync<TResponse>(endpoint, () => Post(endpoint, JsonType, body, args), args, cancellation);
    }

    public async Task<Response<TResponse>> PostAsync<TResponse>(string endpoint, MultipartFormDataContent form, RequestArgs? args = null, CancellationToken cancellation = default)
    {
        args ??= new();
        byte[] body = await form.ReadAsByteArrayAsync(cancellation);
        return await ExecuteRequestAsync<TResponse>(endpoint, () => Post(endpoint, $"{form.Headers.ContentType}", body, args), args, cancellation);
    }

    WebCall Post(string endpoint, string type, byte[] body, RequestArgs args)
    {
        WebCall call = Call("POST", endpoint, type, body);
        call.Headers["Idempotency-Key"] = args.Key;
        return call;
    }

    WebCall Call(string method, string endpoint, string type, byte[] body) => new()
    {
        Method = method,
        Address = _baseUrl + endpoint,
        Headers = { ["Content-Type"] = type, ["Accept"] = JsonType, ["User-Agent"] = "Mozilla/5.0" },
        Body = body,
    };

    /// <summary>Each attempt is a new request, with the token of that moment.</summary>
    async Task<Response<TResponse>> ExecuteRequestAsync<TResponse>(string endpoint, Func<WebCall> requestFactory, RequestArgs args, CancellationToken cancellation)
    {
        if (_baseUrl == "")
        {
            TellPlayer(ResponseErrorType.Unknown, args);
            return Response<TResponse>.Fail("There is no server.");
        }
        Response<TResponse> result = default;
        for (int attempt = 1; attempt <= args.RetryCount; attempt++)
        {
            WebCall request = requestFactory();
            (request.Seconds, request.Cancel) = (args.TimeoutSeconds, cancellation);
            _log.DebugOptimized(() => $"Creating request '{request.Address}' (Attempts {args.RetryCount - attempt + 1}/{args.RetryCount})...");
            string token = _jwtToken;
            Authorize(request, args);
            double start = Clock.RealNow;
            WebAnswer answer = await Web.Send(request);
            if (cancellation.IsCancellationRequested)
                return Response<TResponse>.Fail("Cancelled");
            switch (answer.Status)
            {
                case 401:
                    _log.Warning($"'{request.Address}' Unauthorized {answer.Status}. Refreshing token and retrying the request!\nMessage:{answer.Problem}\n{Masked(answer.Text)}");
                    if (!await TryAuthorize(token))
                        return result;
                    continue;
                case 403:
                    return Response<TResponse>.Fail($"Forbidden {answer.Status}! Not enough permission to execute this request!");
            }
            result = await Read<TResponse>(answer);
            if (result.ResponseSuccess)
            {
                _log.DebugOptimized(() => $"'{endpoint}' Took {(Clock.RealNow - start) * 1000:F0}ms RawText:\n{Masked(answer.Text)}");
                return result;
            }
            LogApiError(endpoint, $"(Attemp {attempt}/{args.RetryCount}) {result.Error}", args);
            if (attempt == args.RetryCount)
                TellPlayer(result.ErrorType, args);
        }
        return result;
    }

    void Authorize(WebCall request, RequestArgs args)
    {
        if (args.AuthorizeWithJwt && !string.IsNullOrWhiteSpace(_jwtToken))
        {
            _log.Debug("Authorize request with JWT");
            request.Headers["Authorization"] = $"Bearer {_jwtToken}";
        }
        if (!args.AuthorizeWithAdminKey)
            return;
        if (string.IsNullOrEmpty(AdminKey))
            _log.Error("AdminKey is missing!");
        else
            request.Headers[GameCommon.AdminKeyHeader] = AdminKey;
    }

    /// <summary>Another call may have found out first, and brought a new token.</summary>
    Task<bool> TryAuthorize(string tokenUsed) => JwtHasToken && _jwtToken != tokenUsed ? Task.FromResult(true) : OnTokenExpiredAsync();

    Task<Response<TResponse>> Read<TResponse>(WebAnswer answer)
    {
        if (answer.IsTooLate)
            return Task.FromResult(Response<TResponse>.Fail($"Timeout Exception!\n{answer.Problem}", ResponseErrorType.Timeout));
        if (answer.Status is 0 or >= 400)
            return Task.FromResult(Response<TResponse>.Fail($"Exception Code:{answer.Status}: {answer.Problem}, {Masked(answer.Text)}"));
        return Worker.Run(() => Parse<TResponse>(answer.Text));
    }

    Response<TResponse> Parse<TResponse>(string json)
    {
        try
        {
            return Response<TResponse>.Ok(JsonConvert.DeserializeObject<TResponse>(json, _jsonSettings));
        }
        catch (Exception e)
        {
            return Response<TResponse>.Fail($"Exception executing request:\n{e.Message}");
        }
    }

    void LogApiError(string endpoint, string msg, RequestArgs args)
    {
        _log.Error($"'{endpoint}' {msg}");
        if (args.TellsAnalytics)
            Game.GameEvents.OnServerError(endpoint, msg);
    }

    static void TellPlayer(ResponseErrorType error, RequestArgs args)
    {
        if (args.TellsPlayer)
            UINotificationManager.inst.Create(MFormat.Localize(error == ResponseErrorType.Timeout ? "ResponseError.Timeout" : "ResponseError.Unknown"), Color.White, "NoInternet");
    }
}
