using System.Runtime.InteropServices;
using System.Text;
using Mirevale.Server.Core;

namespace Mirevale.Server.Start;

/// <summary>Runs a server for the game that started it. Listens on a Unix socket only this user can access, and prints the socket's path.</summary>
static class PrivateServer
{
    static readonly TimeSpan LockTimeout = TimeSpan.FromSeconds(5);

    public static async Task Run(string path)
    {
        PosixSignalRegistration[] ignoredSignals = [Ignore(PosixSignal.SIGINT), Ignore(PosixSignal.SIGTERM), Ignore(PosixSignal.SIGHUP)];
        CancellationToken gameExit = WatchInput();
        try
        {
            using ServerFolder folder = await ServerFolder.Claim(path, LockTimeout, gameExit, hasHost: false);
            DirectoryInfo socketFolder = Directory.CreateTempSubdirectory("mirevale-");
            try
            {
                string socketPath = Path.Combine(socketFolder.FullName, "socket");
                await using WebApplication app = ServerApp.Build(folder, new(IsPrivate: true), kestrel => kestrel.ListenUnixSocket(socketPath), static builder => builder.Services.AddSingleton<IHostLifetime, SignalIgnoringLifetime>());
                await app.StartAsync(gameExit);
                Console.OpenStandardOutput().Write(Encoding.UTF8.GetBytes($"{socketPath}\n"));   // the console's encoding may lack characters in the user name
                await app.WaitForShutdownAsync(gameExit);
            }
            finally
            {
                socketFolder.Delete(recursive: true);
            }
        }
        catch (OperationCanceledException)
        {
            // the game exited before the server was ready
        }
        Array.ForEach(ignoredSignals, static signal => signal.Dispose());
    }

    /// <summary>Ignores a signal. Ctrl+C and logging out also signal the game, which still needs responses to its final calls.</summary>
    static PosixSignalRegistration Ignore(PosixSignal signal) => PosixSignalRegistration.Create(signal, static context => context.Cancel = true);

    /// <summary>Returns a token that is cancelled when standard input closes. The system closes it no matter how the game exits.</summary>
    static CancellationToken WatchInput()
    {
        var gameExit = new CancellationTokenSource();
        new Thread(() =>
        {
            using Stream input = Console.OpenStandardInput();
            while (input.ReadByte() >= 0) ;
            gameExit.Cancel();
        })
        { IsBackground = true }.Start();
        return gameExit.Token;
    }

    /// <summary>Replaces the default lifetime, which would stop the server on a signal.</summary>
    sealed class SignalIgnoringLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
