using System.Text;
using Mirevale.Ui.Screens.Notifications;
using Newtonsoft.Json;

namespace Mirevale.Online.Api;

/// <summary>Sends requests to the server's API. Errors are part of the response and never thrown.</summary>
public partial class ApiClient
{
    const string AdminKeyEnvVar = GameCommon.ProjectId + "_AdminKey", JsonType = "application/json";

    readonly EngineLogger _log = new("ApiClient");
    readonly JsonSerializerSettings _jsonSettings = new();

    /// <summary>Ignores null values, which other servers may send, so the fields keep their defaults.</summary>
    readonly JsonSerializerSettings _responseSettings = new() { NullValueHandling = NullValueHandling.Ignore };
    readonly string _baseUrl;
    readonly string? AdminKey = Environment.GetEnvironmentVariable(AdminKeyEnvVar);
    bool _isClosed;

    /// <summary>Called when the server rejects the token, with the server's reason, if any. Returns whether there's a new token.</summary>
    public Func<string?, Task<bool>> OnTokenExpiredAsync = static _ => Task.FromResult(false);

    /// <param name="baseUrl">Must end with a slash. If empty, there is no server and every request fails.</param>
    public ApiClient(string baseUrl)
    {
        _baseUrl = baseUrl;
        JsonSettingsFactory.SetupSerializer(_jsonSettings);
        JsonSettingsFactory.SetupSerializer(_responseSettings);
        LoadTokenFromPrefs();
    }

    public Task<Response<TResponse>> GetAsync<TResponse>(string endpoint, RequestArgs? args = null, CancellationToken cancellation = default) =>
        ExecuteRequestAsync<TResponse>("GET", endpoint, JsonType, [], args ?? new(), cancellation);

    public Task<Response<TResponse>> PostAsync<TResponse>(string endpoint, ApiRequestBase request, RequestArgs? args = null, CancellationToken cancellation = default)
    {
        string json = JsonConvert.SerializeObject(request, _jsonSettings);
        _log.DebugOptimized(() => $"RequestBody: {MaskSecrets(json)}");
        return ExecuteRequestAsync<TResponse>("POST", endpoint, JsonType, Encoding.UTF8.GetBytes(json), args ?? new(), cancellation);
    }

    public async Task<Response<TResponse>> PostAsync<TResponse>(string endpoint, MultipartFormDataContent form, RequestArgs? args = null, CancellationToken cancellation = default) =>
        await ExecuteRequestAsync<TResponse>("POST", endpoint, $"{form.Headers.ContentType}", await Worker.Run(() => form.ReadAsByteArrayAsync(CancellationToken.None)), args ?? new(), cancellation);

    /// <summary>Abandons all pending requests, so their responses can't affect the next game.</summary>
    public void Close() => _isClosed = true;

    async Task<Response<TResponse>> ExecuteRequestAsync<TResponse>(string method, string endpoint, string type, byte[] body, RequestArgs args, CancellationToken cancellation)
    {
        if (_baseUrl == "")
        {
            NotifyPlayer(ResponseErrorType.Unknown, args);
            return Response<TResponse>.Fail("There is no server.");
        }
        var request = new WebRequest
        {
            Method = method,
            Address = _baseUrl + endpoint,
            Headers = { ["Content-Type"] = type, ["Accept"] = JsonType, ["User-Agent"] = "Mozilla/5.0", ["Accept-Language"] = Game.Language, ["Idempotency-Key"] = args.IdempotencyKey },
            Body = body,
            TimeoutSeconds = args.TimeoutSeconds,
            Cancel = cancellation,
        };
        request.MaxBytes = args.MaxBytes ?? request.MaxBytes;
        Response<TResponse> result = default;
        for (int attempt = 1; attempt <= args.RetryCount; attempt++)
        {
            _log.DebugOptimized(() => $"Creating request '{request.Address}' (Attempts {args.RetryCount - attempt + 1}/{args.RetryCount})...");
            string token = _jwtToken;
            Authorize(request, args);
            double startTime = Clock.RealNow;
            WebResponse response = await WaitWhileOpen(Web.Send(request));
            if (cancellation.IsCancellationRequested)
                return Response<TResponse>.Fail("Cancelled");
            switch (response.Status)
            {
                case 401:
                    _log.Warning($"'{request.Address}' Unauthorized {response.Status}. Refreshing token and retrying the request!\nMessage:{response.Error}\n{MaskSecrets(response.Text)}");
                    if (!args.AuthorizeWithJwt || !await TryAuthorize(token, response.Headers.GetValueOrDefault(GameCommon.ReasonHeader)))
                        return result;
                    continue;
                case 403:
                    return Response<TResponse>.Fail($"Forbidden {response.Status}! Not enough permission to execute this request!");
            }
            result = await WaitWhileOpen(ParseResponse<TResponse>(response));
            if (result.ResponseSuccess)
            {
                _log.DebugOptimized(() => $"'{endpoint}' Took {(Clock.RealNow - startTime) * 1000:F0}ms RawText:\n{MaskSecrets(response.Text)}");
                break;
            }
            LogApiError(endpoint, $"(Attemp {attempt}/{args.RetryCount}) {result.Error}", args);
            if (attempt == args.RetryCount)
                NotifyPlayer(result.ErrorType, args);
        }
        return result;
    }

    async Task<T> WaitWhileOpen<T>(Task<T> work)
    {
        T result = await work;
        if (_isClosed)
            await new TaskCompletionSource().Task;
        return result;
    }

    /// <summary>Adds the current token to a request. Called for each attempt because the token may have been renewed.</summary>
    void Authorize(WebRequest request, RequestArgs args)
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

    /// <summary>Renews the token unless another request has already done so. Returns whether there's a new token.</summary>
    Task<bool> TryAuthorize(string tokenUsed, string? reason) => JwtHasToken && _jwtToken != tokenUsed ? Task.FromResult(true) : OnTokenExpiredAsync(reason);

    async Task<Response<TResponse>> ParseResponse<TResponse>(WebResponse response)
    {
        if (response.IsTimeout)
            return Response<TResponse>.Fail($"Timeout Exception!\n{response.Error}", ResponseErrorType.Timeout);
        if (!response.IsSuccess || response.Bytes.Length == 0)
            return Response<TResponse>.Fail($"Exception Code:{response.Status}: {response.Error}, {MaskSecrets(response.Text)}");
        _log.DebugOptimized(() => $"ExecuteRequestAsync Response: {MaskSecrets(response.Text)}");
        try
        {
            return Response<TResponse>.Ok(await Worker.Run(() => JsonConvert.DeserializeObject<TResponse>(response.Text, _responseSettings)));
        }
        catch (Exception e)
        {
            return Response<TResponse>.Fail($"Exception executing request:\n{e.Message}");
        }
    }

    void LogApiError(string endpoint, string msg, RequestArgs args)
    {
        _log.Error($"'{endpoint}' {msg}");
        if (args.ShouldLogToAnalytics)
            Game.GameEvents.OnServerError(endpoint, msg);
    }

    static void NotifyPlayer(ResponseErrorType error, RequestArgs args)
    {
        if (args.ShouldNotifyPlayer)
            UINotificationManager.inst.Create(MFormat.Localize(error == ResponseErrorType.Timeout ? "ResponseError.Timeout" : "ResponseError.Unknown"), Color.White, "NoInternet");
    }
}
