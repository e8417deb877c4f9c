using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace Mirevale.Online.Connection;

/// <summary>One life of the player's own server. It ends with its input, which the system closes however the game ends.</summary>
sealed class ServerProcess : IDisposable
{
    const string AssemblyName = "Mirevale.Server.dll", Folder = "Server";

    /// <summary>Kept, or the garbage collector closes the input.</summary>
    readonly Process _process;

    readonly Task<string> _errorOutput;

    /// <summary>The file at which it listens. Null until it does.</summary>
    public string? SocketPath { get; private set; }

    /// <summary>It runs on the runtime of the game.</summary>
    public ServerProcess()
    {
        string runtime = Path.GetFullPath(Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "../../../dotnet"));
        var start = new ProcessStartInfo(runtime, ["exec", Path.Combine(AppContext.BaseDirectory, AssemblyName), "--private", Path.Combine(Files.Data, Folder)])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            StandardOutputEncoding = Encoding.UTF8,
            RedirectStandardError = true,
            CreateNoWindow = true,
        };
        start.Environment.Remove("GLIBC_TUNABLES");   // meant for the game's pictures
        _process = Process.Start(start)!;
        _errorOutput = _process.StandardError.ReadToEndAsync();
    }

    public bool HasEnded => _process.HasExited;

    /// <summary>Waits until it does; null if it ends before that.</summary>
    public string? WaitForSocket() => SocketPath = _process.StandardOutput.ReadLine();

    /// <summary>Waits for its end, and gives in one line what it has complained of.</summary>
    public async Task<string> WaitForExit()
    {
        await _process.WaitForExitAsync();
        if (Path.GetDirectoryName(SocketPath) is { } socketFolder && Directory.Exists(socketFolder))
            Directory.Delete(socketFolder, recursive: true);   // it was killed
        return string.Join(' ', (await _errorOutput).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>The game ends, and won't wait for one that is still starting.</summary>
    public void KillIfStarting()
    {
        if (SocketPath == null)
            _process.Kill();
    }

    public void Dispose() => _process.StandardInput.Dispose();
}
