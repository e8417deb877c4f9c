using System.Runtime.ExceptionServices;

namespace Engine;

/// <summary>A change on the disk. All wait in one line, and whichever thread comes first makes them all, so each is done when the caller's turn ends.</summary>
sealed class FileChange
{
    static readonly List<FileChange> Waiting = [];
    static readonly Lock Disk = new();

    readonly string _path;
    readonly Action<FileChange> _make;
    Func<byte[]>? _content;
    bool _keepsOld;

    FileChange(string path, Action<FileChange> make) => (_path, _make) = (path, make);

    /// <summary>Why it could not be made.</summary>
    public ExceptionDispatchInfo? Failure { get; private set; }

    public static FileChange Write(string path, Func<byte[]> content, bool keepOld) =>
        new(path, static c => c.Replace(c._content!())) { _content = content, _keepsOld = keepOld };
    public static FileChange Copy(string from, string to) => new(to, c => c.Replace(File.ReadAllBytes(from)));
    public static FileChange Move(string from, string to) => new(to, c =>
    {
        c.Remove();
        Directory.Move(from, to);
    });
    public static FileChange Delete(string path) => new(path, static c => c.Remove());

    /// <summary>A newer content takes the place of one that still waits, unless something else was asked for in between: then both are one change.</summary>
    public FileChange Queue()
    {
        lock (Waiting)
        {
            int before = _content is null ? -1 : Waiting.FindLastIndex(w => w._content is null || w._path == _path);
            if (before >= 0 && Waiting[before] is { _content: not null } same)
            {
                same._content = _content;
                same._keepsOld |= _keepsOld;
                return same;
            }
            Waiting.Add(this);
            return this;
        }
    }

    public static void MakeAll()
    {
        lock (Disk)
            while (Next() is { } next)
                next.Make();
    }

    static FileChange? Next()
    {
        lock (Waiting)
        {
            if (Waiting.Count == 0)
                return null;
            FileChange next = Waiting[0];
            Waiting.RemoveAt(0);
            return next;
        }
    }

    void Make()
    {
        try
        {
            _make(this);
        }
        catch (Exception e)
        {
            Failure = ExceptionDispatchInfo.Capture(e);
        }
    }

    void Replace(byte[] content)
    {
        string fresh = _path + ".new", old = _path + ".old";
        Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
        using (FileStream file = Create(fresh))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        bool isFirst = !File.Exists(_path);
        if (_keepsOld && isFirst && !File.Exists(old))
            File.Copy(fresh, old);
        if (_keepsOld && !isFirst)
            File.Replace(fresh, _path, old);
        else
            File.Move(fresh, _path, overwrite: true);
    }

    /// <summary>For the player's eyes only: a file may hold the key to an account.</summary>
    static FileStream Create(string path)
    {
        var how = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            how.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, how);
    }

    void Remove()
    {
        if (Directory.Exists(_path))
            Directory.Delete(_path, recursive: true);
        foreach (string ending in (string[])["", ".old", ".new"])
            if (File.Exists(_path + ending))
                File.Delete(_path + ending);
    }
}
