using System.Collections.Concurrent;
using System.IO.Hashing;
using System.IO.Pipes;
using System.Text;

namespace Engine;

/// <summary>A player's folder belongs to one program at a time: a second start hands its files and links to the first one and ends.</summary>
sealed class SingleInstance : IDisposable
{
    /// <summary>In milliseconds, for one that is just ending, and for each of the tries until then.</summary>
    const int TimeoutMs = 8000, RetryMs = 200;

    readonly FileStream _lock;
    readonly ConcurrentQueue<string> _received = new();
    readonly CancellationTokenSource _closing = new();
    volatile NamedPipeServerStream? _pipe;

    SingleInstance(FileStream lockPath, string pipeName)
    {
        _lock = lockPath;
        Listen(pipeName).Forget();
    }

    /// <summary>Somebody waits for the end of the program that has the folder: he has knocked within the last second.</summary>
    public static bool IsAwaited(string folder) => File.GetLastWriteTimeUtc(LockPath(folder)) > Clock.UtcNow.AddSeconds(-1);

    /// <summary>Null if another program has the folder; it then knows what is to be opened.</summary>
    public static SingleInstance? Claim(string folder, string[] opened)
    {
        string pipeName = Convert.ToHexString(XxHash64.Hash(Encoding.UTF8.GetBytes(folder)));
        string lockPath = LockPath(folder);
        for (int waited = 0; waited < TimeoutMs; waited += RetryMs)
            try
            {
                Directory.CreateDirectory(folder);
                return new(OpenLock(lockPath), pipeName);
            }
            catch (IOException)
            {
                if (TrySend(opened, pipeName))
                    return null;
                File.SetLastWriteTimeUtc(lockPath, Clock.UtcNow);
            }
        throw App.ExitWithMessage("The game is already open, but doesn't answer.");
    }

    static string LockPath(string folder) => Path.Combine(folder, "in use");

    /// <summary>One that can't be read, since somebody else once played here, gives way to a new one.</summary>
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

    /// <summary>Empty when a second start only wanted to be seen; null when there was none.</summary>
    public string? Take() => _received.TryDequeue(out string? opened) ? opened : null;

    /// <summary>The program is ending: who starts it now waits for the folder.</summary>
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

    static bool TrySend(string[] opened, string pipeName)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", pipeName, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(RetryMs);
            pipe.Write(Encoding.UTF8.GetBytes(string.Join('\0', opened)));
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException)   // its door may close in this moment
        {
            return false;
        }
    }

    /// <summary>On another thread from the first line on: until the door is open much code must be loaded, and the player waits for his window.</summary>
    async Task Listen(string name)
    {
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        NamedPipeServerStream pipeName = _pipe = new(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
        while (true)
        {
            await pipeName.WaitForConnectionAsync(_closing.Token).ConfigureAwait(false);
            using (var reader = new StreamReader(pipeName, Encoding.UTF8, leaveOpen: true))
                foreach (string opened in (await reader.ReadToEndAsync(_closing.Token).ConfigureAwait(false)).Split('\0'))
                    _received.Enqueue(opened);
            pipeName.Disconnect();
        }
    }
}
