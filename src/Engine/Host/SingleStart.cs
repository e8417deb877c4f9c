using System.Collections.Concurrent;
using System.IO.Hashing;
using System.IO.Pipes;
using System.Text;

namespace Engine;

/// <summary>A player's folder belongs to one program at a time: a second start hands its files and links to the first one and ends.</summary>
sealed class SingleStart : IDisposable
{
    const int Patience = 3000;

    readonly FileStream _claim;
    readonly ConcurrentQueue<string> _handedOver = new();
    readonly CancellationTokenSource _end = new();
    volatile NamedPipeServerStream? _door;

    SingleStart(FileStream claim, string door)
    {
        _claim = claim;
        Listen(door).Forget();
    }

    /// <summary>Null if another program has the folder; it then knows what is to be opened.</summary>
    public static SingleStart? Claim(string folder, string[] opened)
    {
        string door = Convert.ToHexString(XxHash64.Hash(Encoding.UTF8.GetBytes(folder)));
        string claim = Path.Combine(folder, "in use");
        try
        {
            Directory.CreateDirectory(folder);
            return new(Open(claim), door);
        }
        catch (IOException)
        {
            HandOver(opened, door);
            return null;
        }
    }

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

    public void Dispose()
    {
        _end.Cancel();
        _door?.Dispose();
        _claim.Dispose();
    }

    static void HandOver(string[] opened, string door)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", door, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(Patience);
            pipe.Write(Encoding.UTF8.GetBytes(string.Join('\0', opened)));
        }
        catch (TimeoutException)
        {
            throw App.GiveUp("The game is already open, but doesn't answer.");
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
