using System.Text;
using Mirevale.Data;
using Newtonsoft.Json;

namespace Mirevale.Online.Connection;

/// <summary>Sends and receives JSON. Errors are part of the result and never thrown.</summary>
public abstract class PlainJsonClient(string baseUrl, int timeoutSeconds, string logName)
{
    /// <summary>More than ten times the size of all settings, and of all news. The game saves parts of them, and larger ones would slow down every start, even on other servers.</summary>
    const int MaxBytes = 1 << 18;   // 256 KB

    readonly EngineLogger _log = new(logName);
    protected readonly int TimeoutSeconds = timeoutSeconds;

    public Task<Result<T>> Get<T>(string path) => Request<T>("GET", path, null);

    public Task<Result<T>> Post<T>(string path, object value) => Request<T>("POST", path, JsonUtils.Serializer.Serialize(value));

    /// <summary>Returns an error message, or null if the request succeeded.</summary>
    protected abstract string? GetError(WebResponse response);

    protected virtual T? Read<T>(string text) => JsonConvert.DeserializeObject<T>(text, JsonUtils.Serializer.Settings);

    async Task<Result<T>> Request<T>(string method, string path, string? body)
    {
        var request = new WebRequest { Method = method, Address = baseUrl + path, TimeoutSeconds = TimeoutSeconds, MaxBytes = MaxBytes };
        if (body != null)
        {
            _log.DebugOptimized(() => $"Body: {body}");
            request.Body = Encoding.UTF8.GetBytes(body);
            request.Headers["Content-Type"] = "application/json";
        }
        double startTime = Clock.RealNow;
        WebResponse response = await Web.Send(request);
        Result<T> result = GetError(response) is { } failure ? Result<T>.Fail(failure) : await Worker.Run(() => Parse<T>(response.Text));
        if (result.Success)
            _log.DebugOptimized(() => $"'{path}' Took {(Clock.RealNow - startTime) * 1000:F0}ms Response:\n{response.Text}");
        else
            _log.Error($"'{path}' error: {result.Error}");
        return result;
    }

    Result<T> Parse<T>(string text)
    {
        try
        {
            return Read<T>(text) is { } value ? Result<T>.Ok(value) : Result<T>.Fail("Can't parse response! It is empty.");
        }
        catch (Exception e)
        {
            return Result<T>.Fail($"Can't parse response! {e}");
        }
    }
}
