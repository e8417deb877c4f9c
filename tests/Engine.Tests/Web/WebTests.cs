using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

public sealed class WebTests : IDisposable
{
    readonly TcpListener _server = new(IPAddress.Loopback, 0);
    readonly ManualResetEventSlim _finished = new();
    string _request = "";

    string Address => $"http://{_server.LocalEndpoint}/maps?token=secret";

    public void Dispose()
    {
        _finished.Set();
        _server.Dispose();
    }

    /// <summary>Answers a single request, then keeps the connection open.</summary>
    void Respond(string response)
    {
        _server.Start();
        new Thread(() =>
        {
            try
            {
                using TcpClient connection = _server.AcceptTcpClient();
                byte[] buffer = new byte[10_000];
                while (!_request.EndsWith("hello"))
                    _request += Encoding.ASCII.GetString(buffer, 0, connection.GetStream().ReadAtLeast(buffer, 1));
                connection.GetStream().Write(Encoding.ASCII.GetBytes(response));
                _finished.Wait();
            }
            catch (Exception e) when (e is IOException or SocketException or InvalidOperationException)
            {
                // On a busy machine, the client may time out before it has sent its request.
            }
        })
        { IsBackground = true }.Start();
    }

    static WebResponse Send(WebRequest call)
    {
        Loop.Begin();
        Task<WebResponse> response = Web.Send(call);
        while (!response.IsCompleted)
            Loop.Frame(1);
        return response.Result;
    }

    [Fact]
    public void Error_responses_are_readable_and_secrets_stay_out_of_the_log()
    {
        Respond("HTTP/1.1 403 Forbidden\r\nX-Reason: too young\r\nContent-Length: 4\r\n\r\nwhy?");
        var lines = new List<string>();
        Action<LogLevel, string> previousSink = EngineLog.Sink;
        EngineLog.Sink = (_, text) => lines.Add(text);
        (long, long) progress = default;
        WebResponse response = Send(new() { Method = "POST", Address = Address, TimeoutSeconds = null, Headers = { ["Content-Type"] = "text/plain", ["X-Key"] = "secret" }, Body = "hello"u8.ToArray(), Progress = (done, all) => progress = (done, all) });
        EngineLog.Sink = previousSink;
        Assert.Equal((403, "why?", "too young", (4, 4)), (response.Status, response.Text, response.Headers["x-reason"], progress));
        Assert.StartsWith("POST /maps?token=secret HTTP/1.1", _request);
        Assert.Contains("Content-Length: 5", _request);
        Assert.Contains("Content-Type: text/plain", _request);
        Assert.Contains("X-Key: secret", _request);
        Assert.Equal([$"POST {_server.LocalEndpoint}/maps: 403 Forbidden"], lines);
    }

    [Fact]
    public void Responses_that_stall_time_out()
    {
        Respond("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nwh");
        WebResponse response = Send(new() { Method = "PUT", Address = Address, Body = "hello"u8.ToArray(), TimeoutSeconds = 0.3 });
        Assert.Equal((0, true), (response.Status, response.IsTimeout));
    }

    [Fact]
    public void Closing_the_game_does_not_wait_for_a_silent_server()
    {
        Respond("");
        Loop.Begin();
        Web.Send(new() { Address = Address, TimeoutSeconds = 60 }).Forget();
        long startTime = Stopwatch.GetTimestamp();
        Loop.End();
        Assert.InRange(Stopwatch.GetElapsedTime(startTime).TotalSeconds, 0, 30);
    }

    [Fact]
    public async Task Uploads_finish_after_the_game_closes_as_long_as_they_progress()
    {
        byte[] map = new byte[24 << 20];
        map[^1] = 1;
        _server.Server.ReceiveBufferSize = 1 << 18;   // a large buffer would hide the slow reader's progress from the sender
        _server.Start();
        new Thread(() =>
        {
            using NetworkStream connection = _server.AcceptTcpClient().GetStream();
            byte[] chunk = new byte[1 << 20];
            for (int count = 1; chunk[count - 1] != 1; SpinWait.SpinUntil(static () => false, count >> 12))
                count = connection.Read(chunk);
            connection.Write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"u8);
            _finished.Wait();
        })
        { IsBackground = true }.Start();
        Loop.Begin();
        Task<WebResponse> response = Web.Send(new() { Method = "POST", Address = Address, Body = map, TimeoutSeconds = 60 });
        Loop.End();
        Assert.Equal(200, (await response).Status);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("file:///etc/hostname")]
    [InlineData("nowhere")]
    public void Unreachable_addresses_give_status_0(string address)
    {
        WebResponse response = Send(new() { Address = address, TimeoutSeconds = 60 });
        Assert.Equal((0, false, ""), (response.Status, response.IsTimeout, response.Text));
        Assert.NotEmpty(response.Error);
    }
}
