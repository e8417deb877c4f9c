using System.Collections.Concurrent;
using System.IO.Hashing;
using System.IO.Pipes;
using System.Text;

namespace Engine;

/// <summary>A player's folder belongs to one program at a time: a second start hands its files and links to the first one and ends.</summary>
sealed class SingleStart : IDisposable
{
    /// <summary>In milliseconds, for one that is just ending, and for each of the tries until then.</summary>
    const int Patience = 8000, Turn = 200;

    readonly FileStream _claim;
    readonly ConcurrentQueue<string> _handedOver = new();
    readonly CancellationTokenSource _end = new();
    volatile NamedPipeServerStream? _door;

    SingleStart(FileStream claim, string door)
    {
        _claim = claim;
        Listen(door).Forget();
    }

    /// <summary>Somebody waits for the end of the program that has the folder: he has knocked within the last second.</summary>
    public static bool IsAwaited(string folder) => File.GetLastWriteTimeUtc(ClaimOf(folder)) > Clock.Utc.AddSeconds(-1);

    /// <summary>Null if another program has the folder; it then knows what is to be opened.</summary>
    public static SingleStart? Claim(string folder, string[] opened)
    {
        string door = Convert.ToHexString(XxHash64.Hash(Encoding.UTF8.GetBytes(folder)));
        string claim = ClaimOf(folder);
        for (int waited = 0; waited < Patience; waited += Turn)
            try
            {
                Directory.CreateDirectory(folder);
                return new(Open(claim), door);
            }
            catch (IOException)
            {
                if (TryHandOver(opened, door))
                    return null;
                File.SetLastWriteTimeUtc(claim, Clock.Utc);
            }
        throw App.GiveUp("The game is already open, but doesn't answer.");
    }

    static string ClaimOf(string folder) => Path.Combine(folder, "in use");

    /// <summary>One that can't be read, since somebody else once played here, gives way to a new one.</summary>
    static FileStream Open(string claim)
    {
        try
        {
            return Take(claim);
        }
        catch (UnauthorizedAccessException)
        {
            File.Delete(claim);
            return Take(claim);
        }

        static FileStream Take(string claim) => new(claim, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
    }

    /// <summary>Empty when a second start only wanted to be seen; null when there was none.</summary>
    public string? Take() => _handedOver.TryDequeue(out string? opened) ? opened : null;

    /// <summary>The program is ending: who starts it now waits for the folder.</summary>
    public void Close()
    {
        _end.Cancel();
        _door?.Dispose();
    }

    public void Dispose()
    {
        Close();
        _claim.Dispose();
    }

    static bool TryHandOver(string[] opened, string door)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", door, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(Turn);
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
        NamedPipeServerStream door = _door = new(name, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
        while (true)
        {
            await door.WaitForConnectionAsync(_end.Token).ConfigureAwait(false);
            using (var reader = new StreamReader(door, Encoding.UTF8, leaveOpen: true))
                foreach (string opened in (await reader.ReadToEndAsync(_end.Token).ConfigureAwait(false)).Split('\0'))
                    _handedOver.Enqueue(opened);
            door.Disconnect();
        }
    }
}
