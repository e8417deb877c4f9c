using System.Net;
using System.Net.Sockets;

namespace Mirevale.Tests.Server;

/// <summary>A mail server that stores everything it receives.</summary>
sealed class TestMailServer : IDisposable
{
    readonly TcpListener _listener = new(IPAddress.Loopback, 0);

    /// <summary>The response to each RCPT command, which names a recipient.</summary>
    public string RecipientResponse = "250 ok";

    public readonly List<string> Mails = [];

    public TestMailServer()
    {
        _listener.Start();
        new Thread(AcceptClients) { IsBackground = true }.Start();
    }

    /// <summary>A settings file that makes a game server use this mail server.</summary>
    public (string, string) SettingsFile => ("Settings.json", $$"""{ "Mail": { "Host": "127.0.0.1", "Port": {{((IPEndPoint)_listener.LocalEndpoint).Port}}, "From": "game@example.org" } }""");

    /// <summary>The sign-in code in the latest mail.</summary>
    public string LastCode => Mails[^1].Split("Subject: ")[1][..6];

    public void Dispose() => _listener.Dispose();

    void AcceptClients()
    {
        try
        {
            while (true)
            {
                using TcpClient client = _listener.AcceptTcpClient();
                ReceiveMail(client);
            }
        }
        catch (SocketException)
        {
            // the listener has been closed
        }
    }

    void ReceiveMail(TcpClient client)
    {
        using var reader = new StreamReader(client.GetStream());
        using var writer = new StreamWriter(client.GetStream()) { AutoFlush = true, NewLine = "\r\n" };
        writer.WriteLine("220 here");
        while (reader.ReadLine() is { } line)
        {
            if (line == "DATA")
            {
                writer.WriteLine("354 go on");
                string mail = "";
                while (reader.ReadLine() is { } bodyLine and not ".")
                    mail += bodyLine + "\n";
                Mails.Add(mail);
            }
            writer.WriteLine(line.StartsWith("RCPT", StringComparison.Ordinal) ? RecipientResponse : "250 ok");
        }
    }
}
