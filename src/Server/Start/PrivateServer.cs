using System.Runtime.InteropServices;
using System.Text;
using Mirevale.Server.House;

namespace Mirevale.Server.Start;

/// <summary>A server for one game, which has started it and holds its input. It listens at a file in a folder that only its user can enter, and says where.</summary>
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
                string socketPath = Path.Combine(socketFolder.FullName, "door");
                await using WebApplication app = ServerApp.Build(folder, new(IsPrivate: true), kestrel => kestrel.ListenUnixSocket(socketPath), static builder => builder.Services.AddSingleton<IHostLifetime, IgnoreSignalsLifetime>());
                await app.StartAsync(gameExit);
                Console.OpenStandardOutput().Write(Encoding.UTF8.GetBytes($"{socketPath}\n"));   // a console may lack the letters of his name
                await app.WaitForShutdownAsync(gameExit);
            }
            finally
            {
                socketFolder.Delete(recursive: true);
            }
        }
        catch (OperationCanceledException)
        {
            // The game has ended before the server stood.
        }
        Array.ForEach(ignoredSignals, static signal => signal.Dispose());
    }

    /// <summary>Ctrl+C and logging out reach the game too, whose last calls still want an answer.</summary>
    static PosixSignalRegistration Ignore(PosixSignal signal) => PosixSignalRegistration.Create(signal, static context => context.Cancel = true);

    /// <summary>The system closes it however the game ends.</summary>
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

    /// <summary>The usual one would end the server at a signal.</summary>
    sealed class IgnoreSignalsLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
