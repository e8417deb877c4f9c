using System.Net.Http.Headers;
using System.Net.Sockets;

namespace Engine;

/// <summary>Sends a request and receives the response, off the main thread.</summary>
sealed class WebExchange(WebCall call)
{
    static readonly HttpClient Internet = CreateClient(new() { UseCookies = false });

    /// <summary>Connects to programs on this machine, bypassing any proxy.</summary>
    static readonly HttpClient LocalSockets = CreateClient(new() { UseCookies = false, UseProxy = false, ConnectCallback = Connect });

    long _received, _length;

    public void Report() => call.Progress?.Invoke(Volatile.Read(ref _received), Volatile.Read(ref _length));

    public async Task<WebAnswer> Run()
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(call.Cancel, Web.Quitting);
        if (call.Seconds is { } seconds)
            cancellation.CancelAfter(TimeSpan.FromSeconds(seconds));
        WebAnswer answer;
        try
        {
            answer = await Exchange(cancellation.Token);
        }
        catch (Exception e)
        {
            answer = new() { Error = e.Message, IsTimeout = cancellation.IsCancellationRequested && !call.Cancel.IsCancellationRequested };
        }
        if (!call.IsQuiet && !call.Cancel.IsCancellationRequested)
            Log(answer);
        return answer;
    }

    async Task<WebAnswer> Exchange(CancellationToken cancellation)
    {
        using HttpRequestMessage request = Request();
        using HttpResponseMessage response = await (Web.SocketPaths.ContainsKey(request.RequestUri?.Host ?? "") ? LocalSockets : Internet).SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancellation);
        return new()
        {
            Status = (int)response.StatusCode,
            Error = response.IsSuccessStatusCode ? "" : $"{response.ReasonPhrase}",
            Headers = Merge(response.Headers, response.Content.Headers),
            Bytes = await Receive(response.Content, cancellation),
        };
    }

    static HttpClient CreateClient(SocketsHttpHandler handler) => new(handler) { Timeout = Timeout.InfiniteTimeSpan };

    static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancellation)
    {
        string socketPath = await Web.SocketPaths[context.DnsEndPoint.Host].WaitAsync(cancellation) ?? throw new IOException("Nobody is there.");
        var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            await socket.ConnectAsync(new UnixDomainSocketEndPoint(socketPath), cancellation);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Creates the request. The content length is always known, so nothing is sent in chunks.</summary>
    HttpRequestMessage Request()
    {
        var request = new HttpRequestMessage(new(call.Method), call.Address);
        if (call.File is not null)
            request.Content = new UploadContent(File.OpenRead(call.File));
        else if (call.Body is not null)
            request.Content = new UploadContent(new MemoryStream(call.Body));
        foreach ((string name, string value) in call.Headers)
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);
        return request;
    }

    async Task<byte[]> Receive(HttpContent content, CancellationToken cancellation)
    {
        Volatile.Write(ref _length, content.Headers.ContentLength ?? 0);
        using Stream from = await content.ReadAsStreamAsync(cancellation);
        var all = new MemoryStream();
        byte[] part = new byte[1 << 16];
        for (int count; (count = await from.ReadAsync(part, cancellation)) > 0; Volatile.Write(ref _received, all.Length))
            if (Math.Max(_length, all.Length + count) <= call.MaxBytes)
                all.Write(part, 0, count);
            else
                throw new IOException("The answer is too large.");
        return all.ToArray();
    }

    static Dictionary<string, string> Merge(params ReadOnlySpan<HttpHeaders> groups)
    {
        var merged = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (HttpHeaders headers in groups)
            foreach ((string name, IEnumerable<string> values) in headers)
                merged[name] = string.Join(", ", values);
        return merged;
    }

    /// <summary>Leaves out headers, queries and bodies, because they may contain secrets.</summary>
    void Log(WebAnswer answer)
    {
        string where = Uri.TryCreate(call.Address, UriKind.Absolute, out Uri? address) ? address.Authority + address.AbsolutePath : "no address";
        EngineLog.Info($"{call.Method} {where}: {answer.Status} {answer.Error}".TrimEnd());
    }
}
