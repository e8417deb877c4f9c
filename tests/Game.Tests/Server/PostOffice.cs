using System.Net;
using System.Net.Sockets;

namespace Mirevale.Tests.Server;

/// <summary>Takes letters as any mail server does, and keeps them.</summary>
sealed class PostOffice : IDisposable
{
    readonly TcpListener _door = new(IPAddress.Loopback, 0);

    /// <summary>What it says to whoever addresses a letter.</summary>
    public string Answer = "250 ok";

    public readonly List<string> Letters = [];

    public PostOffice()
    {
        _door.Start();
        Task.Run(Serve);
    }

    /// <summary>For a server's folder.</summary>
    public (string, string) Settings => ("Settings.json", $$"""{ "Mail": { "Host": "127.0.0.1", "Port": {{((IPEndPoint)_door.LocalEndpoint).Port}}, "From": "game@example.org" } }""");

    /// <summary>Of the last letter.</summary>
    public string Code => Letters[^1].Split("Subject: ")[1][..6];

    public void Dispose() => _door.Dispose();

    async Task Serve()
    {
        try
        {
            while (true)
            {
                using TcpClient client = await _door.AcceptTcpClientAsync();
                await Take(client);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // It has closed.
        }
    }

    async Task Take(TcpClient client)
    {
        using var from = new StreamReader(client.GetStream());
        using var to = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        await to.WriteLineAsync("220 here");
        while (await from.ReadLineAsync() is { } line)
            if (line == "DATA")
            {
                await to.WriteLineAsync("354 go on");
                string letter = "";
                while (await from.ReadLineAsync() is { } next and not ".")
                    letter += next + "\n";
                Letters.Add(letter);
                await to.WriteLineAsync("250 taken");
            }
            else
                await to.WriteLineAsync(line.StartsWith("RCPT", StringComparison.Ordinal) ? Answer : line == "QUIT" ? "221 bye" : "250 ok");
    }
}
