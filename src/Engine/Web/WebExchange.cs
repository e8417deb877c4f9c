using System.Net.Http.Headers;
using System.Net.Sockets;

namespace Engine;

/// <summary>Sends a request and receives the response, off the main thread.</summary>
sealed class WebExchange(WebRequest webRequest)
{
    static readonly HttpClient Internet = CreateClient(new() { UseCookies = false });

    /// <summary>Connects to programs on this machine, bypassing any proxy.</summary>
    static readonly HttpClient LocalSockets = CreateClient(new() { UseCookies = false, UseProxy = false, ConnectCallback = Connect });

    long _received, _length;

    public void Report() => webRequest.Progress?.Invoke(Volatile.Read(ref _received), Volatile.Read(ref _length));

    public async Task<WebResponse> Run()
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(webRequest.Cancel, Web.Quitting);
        if (webRequest.TimeoutSeconds is { } seconds)
            cancellation.CancelAfter(TimeSpan.FromSeconds(seconds));
        WebResponse webResponse;
        try
        {
            webResponse = await Exchange(cancellation.Token);
        }
        catch (Exception e)
        {
            webResponse = new() { Error = e.Message, IsTimeout = cancellation.IsCancellationRequested && !webRequest.Cancel.IsCancellationRequested };
        }
        if (!webRequest.IsQuiet && !webRequest.Cancel.IsCancellationRequested)
            Log(webResponse);
        return webResponse;
    }

    async Task<WebResponse> Exchange(CancellationToken cancellation)
    {
        using HttpRequestMessage request = CreateRequest();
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
        string socketPath = await Web.SocketPaths[context.DnsEndPoint.Host].WaitAsync(cancellation) ?? throw new IOException($"Nothing is listening on {context.DnsEndPoint.Host}.");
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
    HttpRequestMessage CreateRequest()
    {
        var request = new HttpRequestMessage(new(webRequest.Method), webRequest.Address);
        if (webRequest.File is not null)
            request.Content = new UploadContent(File.OpenRead(webRequest.File));
        else if (webRequest.Body is not null)
            request.Content = new UploadContent(new MemoryStream(webRequest.Body));
        foreach ((string name, string value) in webRequest.Headers)
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content?.Headers.TryAddWithoutValidation(name, value);
        return request;
    }

    async Task<byte[]> Receive(HttpContent content, CancellationToken cancellation)
    {
        Volatile.Write(ref _length, content.Headers.ContentLength ?? 0);
        using Stream stream = await content.ReadAsStreamAsync(cancellation);
        var received = new MemoryStream();
        byte[] buffer = new byte[1 << 16];
        for (int count; (count = await stream.ReadAsync(buffer, cancellation)) > 0; Volatile.Write(ref _received, received.Length))
            if (Math.Max(_length, received.Length + count) <= webRequest.MaxBytes)
                received.Write(buffer, 0, count);
            else
                throw new IOException("The response is too large.");
        return received.ToArray();
    }

    static Dictionary<string, string> Merge(params ReadOnlySpan<HttpHeaders> groups)
    {
        var merged = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (HttpHeaders headers in groups)
            foreach ((string name, IEnumerable<string> values) in headers)
                merged[name] = string.Join(", ", values);
        return merged;
    }

    /// <summary>Logs the result. Leaves out headers, queries and bodies, because they may contain secrets.</summary>
    void Log(WebResponse webResponse)
    {
        string location = Uri.TryCreate(webRequest.Address, UriKind.Absolute, out Uri? address) ? address.Authority + address.AbsolutePath : "invalid address";
        EngineLog.Info($"{webRequest.Method} {location}: {webResponse.Status} {webResponse.Error}".TrimEnd());
    }
}
