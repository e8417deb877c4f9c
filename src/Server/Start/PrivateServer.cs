using System.Runtime.InteropServices;
using System.Text;
using Mirevale.Server.House;

namespace Mirevale.Server.Start;

/// <summary>A server for one game, which has started it and holds its input. It listens at a file in a folder that only its user can enter, and says where.</summary>
static class PrivateServer
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    public static async Task Run(string path)
    {
        PosixSignalRegistration[] deaf = [Ignore(PosixSignal.SIGINT), Ignore(PosixSignal.SIGTERM), Ignore(PosixSignal.SIGHUP)];
        CancellationToken end = EndOfInput();
        try
        {
            using ServerFolder folder = await ServerFolder.Claim(path, Patience, end, hasHost: false);
            DirectoryInfo room = Directory.CreateTempSubdirectory("mirevale-");
            try
            {
                string door = Path.Combine(room.FullName, "door");
                await using WebApplication app = ServerApp.Build(folder, new(IsPrivate: true), kestrel => kestrel.ListenUnixSocket(door), static builder => builder.Services.AddSingleton<IHostLifetime, Until>());
                await app.StartAsync(end);
                Console.OpenStandardOutput().Write(Encoding.UTF8.GetBytes($"{door}\n"));   // a console may lack the letters of his name
                await app.WaitForShutdownAsync(end);
            }
            finally
            {
                room.Delete(recursive: true);
            }
        }
        catch (OperationCanceledException)
        {
            // The game has ended before the server stood.
        }
        Array.ForEach(deaf, static signal => signal.Dispose());
    }

    /// <summary>Ctrl+C and logging out reach the game too, whose last calls still want an answer.</summary>
    static PosixSignalRegistration Ignore(PosixSignal signal) => PosixSignalRegistration.Create(signal, static context => context.Cancel = true);

    /// <summary>The system closes it however the game ends.</summary>
    static CancellationToken EndOfInput()
    {
        var end = new CancellationTokenSource();
        new Thread(() =>
        {
            using Stream input = Console.OpenStandardInput();
            while (input.ReadByte() >= 0) ;
            end.Cancel();
        })
        { IsBackground = true }.Start();
        return end.Token;
    }

    /// <summary>The usual one would end the server at a signal.</summary>
    sealed class Until : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken end) => Task.CompletedTask;
        public Task StopAsync(CancellationToken end) => Task.CompletedTask;
    }
}
