using System.Collections.Concurrent;
using System.IO.Hashing;
using System.IO.Pipes;
using System.Text;

namespace Engine;

/// <summary>Allows only one instance of the program per data folder. A second one passes its files and links on to the first and exits.</summary>
sealed class SingleInstance : IDisposable
{
    const int TimeoutMs = 8000, RetryMs = 200;   // gives a previous instance time to close

    readonly FileStream _lock;
    readonly ConcurrentQueue<string> _received = new();
    readonly CancellationTokenSource _closing = new();
    volatile NamedPipeServerStream? _pipe;

    SingleInstance(FileStream lockFile, string pipeName)
    {
        _lock = lockFile;
        Listen(pipeName).Forget();
    }

    /// <summary>Returns whether another instance is waiting for the folder. A waiting instance touches the lock file several times a second.</summary>
    public static bool IsAwaited(string folder) => File.GetLastWriteTimeUtc(GetLockPath(folder)) > Clock.UtcNow.AddSeconds(-1);

    /// <summary>Claims the folder for this instance. If another instance is using the folder, passes the files and links on to that instance and returns null.</summary>
    public static SingleInstance? Claim(string folder, string[] openRequests)
    {
        string pipeName = Convert.ToHexString(XxHash64.Hash(Encoding.UTF8.GetBytes(folder)));
        string lockPath = GetLockPath(folder);
        for (int elapsed = 0; elapsed < TimeoutMs; elapsed += RetryMs)
            try
            {
                Directory.CreateDirectory(folder);
                return new(OpenLock(lockPath), pipeName);
            }
            catch (IOException)
            {
                if (TrySend(openRequests, pipeName))
                    return null;
                File.SetLastWriteTimeUtc(lockPath, Clock.UtcNow);
            }
        throw App.ExitWithMessage("The game is already running, but doesn't respond.");
    }

    static string GetLockPath(string folder) => Path.Combine(folder, "in use");

    /// <summary>Opens the lock file. If it can't be read because another user created it, replaces it.</summary>
    static FileStream OpenLock(string lockPath)
    {
        try
        {
            return Take(lockPath);
        }
        catch (UnauthorizedAccessException)
        {
            File.Delete(lockPath);
            return Take(lockPath);
        }

        static FileStream Take(string lockPath) => new(lockPath, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
    }

    /// <summary>Returns what a second instance has passed on: an empty string if it only wants the window brought to the front, or null if there was none.</summary>
    public string? TakeRequest() => _received.TryDequeue(out string? request) ? request : null;

    /// <summary>Stops accepting messages while the program is quitting. From now on, new instances wait for the folder.</summary>
    public void Close()
    {
        _closing.Cancel();
        _pipe?.Dispose();
    }

    public void Dispose()
    {
        Close();
        _lock.Dispose();
    }

    static bool TrySend(string[] openRequests, string pipeName)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", pipeName, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(RetryMs);
            pipe.Write(Encoding.UTF8.GetBytes(string.Join('\0', openRequests)));
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException)   // the other instance may be closing its pipe
        {
            return false;
        }
    }

    /// <summary>
    /// Receives messages from other instances. Switches to another thread first, because the pipe loads a lot of code and the player is waiting for the window.
    /// </summary>
    async Task Listen(string name)
    {
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        NamedPipeServerStream pipe = _pipe = new(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
        while (true)
        {
            await pipe.WaitForConnectionAsync(_closing.Token).ConfigureAwait(false);
            using (var reader = new StreamReader(pipe, Encoding.UTF8, leaveOpen: true))
                foreach (string request in (await reader.ReadToEndAsync(_closing.Token).ConfigureAwait(false)).Split('\0'))
                    _received.Enqueue(request);
            pipe.Disconnect();
        }
    }
}
