using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine.Tests;

public sealed class WebTests : IDisposable
{
    readonly TcpListener _server = new(IPAddress.Loopback, 0);
    readonly ManualResetEventSlim _over = new();
    string _asked = "";

    string Address => $"http://{_server.LocalEndpoint}/maps?token=secret";

    public void Dispose()
    {
        _over.Set();
        _server.Dispose();
    }

    /// <summary>Answers one call, then keeps the line open.</summary>
    void Answer(string answer)
    {
        _server.Start();
        new Thread(() =>
        {
            try
            {
                using TcpClient line = _server.AcceptTcpClient();
                byte[] asked = new byte[10_000];
                while (!_asked.EndsWith("hello"))
                    _asked += Encoding.ASCII.GetString(asked, 0, line.GetStream().ReadAtLeast(asked, 1));
                line.GetStream().Write(Encoding.ASCII.GetBytes(answer));
                _over.Wait();
            }
            catch (Exception e) when (e is IOException or SocketException or InvalidOperationException)
            {
                // On a busy machine the caller's time may be over before he has asked.
            }
        })
        { IsBackground = true }.Start();
    }

    static WebAnswer Send(WebCall call)
    {
        Loop.Begin();
        Task<WebAnswer> answer = Web.Send(call);
        while (!answer.IsCompleted)
            Loop.Frame(1);
        return answer.Result;
    }

    [Fact]
    public void An_answer_is_readable_at_an_error_status_and_secrets_stay_out_of_the_log()
    {
        Answer("HTTP/1.1 403 Forbidden\r\nX-Reason: too young\r\nContent-Length: 4\r\n\r\nwhy?");
        var lines = new List<string>();
        Action<LogLevel, string> sink = EngineLog.Sink;
        EngineLog.Sink = (_, text) => lines.Add(text);
        (long, long) progress = default;
        WebAnswer answer = Send(new() { Method = "POST", Address = Address, Seconds = null, Headers = { ["Content-Type"] = "text/plain", ["X-Key"] = "secret" }, Body = "hello"u8.ToArray(), Progress = (done, all) => progress = (done, all) });
        EngineLog.Sink = sink;
        Assert.Equal((403, "why?", "too young", (4, 4)), (answer.Status, answer.Text, answer.Headers["x-reason"], progress));
        Assert.StartsWith("POST /maps?token=secret HTTP/1.1", _asked);
        Assert.Contains("Content-Length: 5", _asked);
        Assert.Contains("Content-Type: text/plain", _asked);
        Assert.Contains("X-Key: secret", _asked);
        Assert.Equal([$"POST {_server.LocalEndpoint}/maps: 403 Forbidden"], lines);
    }

    [Fact]
    public void Whoever_stops_in_the_middle_is_too_late()
    {
        Answer("HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nwh");
        WebAnswer answer = Send(new() { Method = "PUT", Address = Address, Body = "hello"u8.ToArray(), Seconds = 0.3 });
        Assert.Equal((0, true), (answer.Status, answer.IsTimeout));
    }

    [Fact]
    public void Who_closes_the_window_doesnt_wait_for_a_server_that_is_silent()
    {
        Answer("");
        Loop.Begin();
        Web.Send(new() { Address = Address, Seconds = 60 }).Forget();
        long closed = Stopwatch.GetTimestamp();
        Loop.End();
        Assert.InRange(Stopwatch.GetElapsedTime(closed).TotalSeconds, 0, 30);
    }

    [Fact]
    public async Task What_is_sent_when_he_closes_the_window_still_arrives_as_long_as_it_moves()
    {
        byte[] map = new byte[24 << 20];
        map[^1] = 1;
        _server.Server.ReceiveBufferSize = 1 << 18;   // what the system holds for a slow reader no longer moves for the sender
        _server.Start();
        new Thread(() =>
        {
            using NetworkStream line = _server.AcceptTcpClient().GetStream();
            byte[] part = new byte[1 << 20];
            for (int count = 1; part[count - 1] != 1; SpinWait.SpinUntil(static () => false, count >> 12))
                count = line.Read(part);
            line.Write("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"u8);
            _over.Wait();
        })
        { IsBackground = true }.Start();
        Loop.Begin();
        Task<WebAnswer> answer = Web.Send(new() { Method = "POST", Address = Address, Body = map, Seconds = 60 });
        Loop.End();
        Assert.Equal(200, (await answer).Status);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("file:///etc/hostname")]
    [InlineData("nowhere")]
    public void Nobody_there_is_status_0(string address)
    {
        WebAnswer answer = Send(new() { Address = address, Seconds = 60 });
        Assert.Equal((0, false, ""), (answer.Status, answer.IsTimeout, answer.Text));
        Assert.NotEmpty(answer.Error);
    }
}
