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
        new Thread(Serve) { IsBackground = true }.Start();
    }

    /// <summary>For a server's folder.</summary>
    public (string, string) Settings => ("Settings.json", $$"""{ "Mail": { "Host": "127.0.0.1", "Port": {{((IPEndPoint)_door.LocalEndpoint).Port}}, "From": "game@example.org" } }""");

    /// <summary>Of the last letter.</summary>
    public string Code => Letters[^1].Split("Subject: ")[1][..6];

    public void Dispose() => _door.Dispose();

    void Serve()
    {
        try
        {
            while (true)
            {
                using TcpClient client = _door.AcceptTcpClient();
                Take(client);
            }
        }
        catch (SocketException)
        {
            // It has closed.
        }
    }

    void Take(TcpClient client)
    {
        using var from = new StreamReader(client.GetStream());
        using var to = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        to.WriteLine("220 here");
        while (from.ReadLine() is { } line)
        {
            if (line == "DATA")
            {
                to.WriteLine("354 go on");
                string letter = "";
                while (from.ReadLine() is { } next and not ".")
                    letter += next + "\n";
                Letters.Add(letter);
            }
            to.WriteLine(line.StartsWith("RCPT", StringComparison.Ordinal) ? Answer : "250 ok");
        }
    }
}
