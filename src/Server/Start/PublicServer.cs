using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Mirevale.Server.Core;

namespace Mirevale.Server.Start;

/// <summary>Runs a server for friends and communities.</summary>
static class PublicServer
{
    public static async Task Run(ServerOptions options)
    {
        using ServerFolder folder = await ServerFolder.Claim(options.Folder, TimeSpan.Zero);
        await using WebApplication app = ServerApp.Build(folder, new(IsPrivate: false), kestrel => kestrel.ListenAnyIP(options.Port));
        try
        {
            await app.StartAsync();
        }
        catch (IOException e) when (e.InnerException is AddressInUseException)
        {
            throw new HostException($"Port {options.Port} is already in use. Try another one: ./serve --port {options.Port + 1}");
        }
        catch (SocketException e)
        {
            throw new HostException($"Port {options.Port} can't be used: {e.Message}.");
        }
        string address = folder.Settings.PublicUrl is { Length: > 0 } configured ? configured : $"http://{GetLocalAddress()}:{options.Port}";
        Console.WriteLine($"""
            To play on this server, everyone, including you, starts the game with this command:

                {GameCommon.ProjectId}_Server={address} ./play

            Or enter the address once in the game, under Settings > Account > Server.

            All data is stored in {options.Folder}. Press Ctrl+C to stop the server.
            To let in friends from outside your network, and to see what else you can do as the host, run ./serve help
            """);
        await app.WaitForShutdownAsync();
    }

    /// <summary>Returns this computer's address on the local network.</summary>
    static IPAddress GetLocalAddress() => NetworkInterface.GetAllNetworkInterfaces()
        .Where(static adapter => adapter.OperationalStatus == OperationalStatus.Up && adapter.NetworkInterfaceType != NetworkInterfaceType.Loopback)
        .Select(static adapter => adapter.GetIPProperties())
        .OrderByDescending(static adapter => adapter.GatewayAddresses.Count)   // tries virtual adapters last, because they have no gateway
        .SelectMany(static adapter => adapter.UnicastAddresses)
        .Select(static address => address.Address)
        .FirstOrDefault(static address => address.AddressFamily == AddressFamily.InterNetwork, IPAddress.Loopback);
}
