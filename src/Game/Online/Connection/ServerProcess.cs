using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text;

namespace Mirevale.Online.Connection;

/// <summary>A process running the player's own server. The process exits when its input stream closes, so it never outlives the game, even after a crash.</summary>
sealed class ServerProcess : IDisposable
{
    const string ProgramName = "Mirevale.Server", Folder = "Server";

    readonly Process _process;   // stored to keep the garbage collector from closing the server's input
    readonly Task<string> _errorOutput;

    /// <summary>The socket on which the server is listening. Null until it has started.</summary>
    public string? SocketPath { get; private set; }

    /// <summary>Starts the server with the same .NET runtime as the game. If the game was published with its own runtime or as a single file, so was the server.</summary>
    public ServerProcess()
    {
        string program = Path.Combine(AppContext.BaseDirectory, ProgramName), runtimeFolder = RuntimeEnvironment.GetRuntimeDirectory();
        bool isStandalone = runtimeFolder == AppContext.BaseDirectory || !File.Exists($"{program}.dll");
        string[] command = isStandalone ? [OperatingSystem.IsWindows() ? $"{program}.exe" : program] : [Path.GetFullPath(Path.Combine(runtimeFolder, "../../../dotnet")), "exec", $"{program}.dll"];
        var startInfo = new ProcessStartInfo(command[0], [.. command[1..], "--private", Path.Combine(Files.Data, Folder)])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            StandardOutputEncoding = Encoding.UTF8,
            RedirectStandardError = true,
            CreateNoWindow = true,
        };
        startInfo.Environment.Remove("GLIBC_TUNABLES");   // these settings are only meant for the game
        _process = Process.Start(startInfo)!;
        _errorOutput = _process.StandardError.ReadToEndAsync();
    }

    public bool HasEnded => _process.HasExited;

    /// <summary>Waits until the server is listening and returns its socket path. Returns null if the server exits first.</summary>
    public string? WaitForSocket() => SocketPath = _process.StandardOutput.ReadLine();

    /// <summary>Waits until the server exits and returns its errors in a single line.</summary>
    public async Task<string> WaitForExit()
    {
        await _process.WaitForExitAsync();
        if (Path.GetDirectoryName(SocketPath) is { } socketFolder && Directory.Exists(socketFolder))
            Directory.Delete(socketFolder, recursive: true);   // the server leaves this folder behind if it's killed
        return string.Join(' ', (await _errorOutput).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>Kills the server if it's still starting, so the game doesn't have to wait for it when closing.</summary>
    public void KillIfStarting()
    {
        if (SocketPath == null)
            _process.Kill();
    }

    public void Dispose() => _process.StandardInput.Dispose();
}
