using System.Runtime.ExceptionServices;

namespace Engine;

/// <summary>A queued change to a file or folder. Any thread may apply the whole queue: once <see cref="ApplyAll"/> returns, the caller's own change is done.</summary>
sealed class FileChange
{
    static readonly List<FileChange> Pending = [];
    static readonly Lock DiskLock = new();

    readonly string _path;
    readonly Action<FileChange> _apply;
    Func<byte[]>? _content;
    bool _keepsOld;

    FileChange(string path, Action<FileChange> apply) => (_path, _apply) = (path, apply);

    /// <summary>The exception, if the change failed.</summary>
    public ExceptionDispatchInfo? Failure { get; private set; }

    public static FileChange Write(string path, Func<byte[]> content, bool keepOld) =>
        new(path, static c => c.Replace(c._content!())) { _content = content, _keepsOld = keepOld };
    public static FileChange Copy(string source, string target) => new(target, c => c.Replace(File.ReadAllBytes(source)));
    public static FileChange Move(string source, string target) => new(target, c =>
    {
        c.Remove();
        Directory.Move(source, target);
    });
    public static FileChange Delete(string path) => new(path, static c => c.Remove());

    /// <summary>Queues the change. If a write to the same file is already queued, and only other writes follow it, updates that write instead.</summary>
    public FileChange Queue()
    {
        lock (Pending)
        {
            int previousIndex = _content is null ? -1 : Pending.FindLastIndex(w => w._content is null || w._path == _path);
            if (previousIndex >= 0 && Pending[previousIndex] is { _content: not null } pending)
            {
                pending._content = _content;
                pending._keepsOld |= _keepsOld;
                return pending;
            }
            Pending.Add(this);
            return this;
        }
    }

    public static void ApplyAll()
    {
        lock (DiskLock)
            while (Next() is { } next)
                next.Apply();
    }

    static FileChange? Next()
    {
        lock (Pending)
        {
            if (Pending.Count == 0)
                return null;
            FileChange next = Pending[0];
            Pending.RemoveAt(0);
            return next;
        }
    }

    void Apply()
    {
        try
        {
            _apply(this);
        }
        catch (Exception e)
        {
            Failure = ExceptionDispatchInfo.Capture(e);
        }
    }

    void Replace(byte[] content)
    {
        string newFile = _path + ".new", oldFile = _path + ".old";
        Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
        using (FileStream file = Create(newFile))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        bool isFirst = !File.Exists(_path);
        if (_keepsOld && isFirst && !File.Exists(oldFile))
            File.Copy(newFile, oldFile);
        if (_keepsOld && !isFirst)
            File.Replace(newFile, _path, oldFile);
        else
            File.Move(newFile, _path, overwrite: true);
    }

    /// <summary>Creates a file only the player can read, because it may contain an account key.</summary>
    static FileStream Create(string path)
    {
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new(path, options);
    }

    void Remove()
    {
        if (Directory.Exists(_path))
            Directory.Delete(_path, recursive: true);
        foreach (string extension in (string[])["", ".old", ".new"])
            if (File.Exists(_path + extension))
                File.Delete(_path + extension);
    }
}
