using System.Reflection;
using System.Text;

namespace Engine;

/// <summary>
/// Reads and writes the player's files, from any thread. Relative paths start in the data folder. Absolute paths can be read anywhere, but written only inside
/// the data folder. Changes are made in call order, even if they aren't awaited, unless a newer write to the same file replaces one that is still queued.
/// Reads see all earlier changes.
/// </summary>
public static class Files
{
    /// <summary>
    /// The system's folder for application data may not exist yet. Without DoNotVerify, its path would then be empty, and files would end up in the working
    /// directory.
    /// </summary>
    static string _data = Path.GetFullPath(Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        Assembly.GetEntryAssembly()?.GetName().Name ?? "Engine"));

    /// <summary>The folder for the player's files.</summary>
    public static string Data { get => _data; set => _data = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value)); }

    /// <summary>A folder for files that may be deleted at any time.</summary>
    public static string Temp => Path.Combine(Data, "Temp");

    /// <summary>Returns the system's error message if the data folder isn't writable, otherwise null.</summary>
    public static string? GetReadOnlyReason()
    {
        string testFile = Path.Combine(Data, Path.GetRandomFileName());
        try
        {
            Directory.CreateDirectory(Data);
            using (File.Create(testFile, 1, FileOptions.DeleteOnClose))
                return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message.Replace(testFile, Data);
        }
    }

    /// <summary>
    /// Writes a file, and replaces the old one only once the new one is safely on disk. If `keepOld` is set, the previous version is kept as ".old". The first
    /// time, the new version is saved under both names. `bytes` mustn't change after the call.
    /// </summary>
    public static Task Write(string path, byte[] bytes, bool keepOld = false) => Write(path, () => bytes, keepOld);
    public static Task Write(string path, string text, bool keepOld = false) => Write(path, () => Encoding.UTF8.GetBytes(text), keepOld);

    /// <summary>
    /// Writes the bytes returned by a function. The function is called on the thread that writes the file, or not at all if a newer write replaces this one.
    /// </summary>
    public static Task Write(string path, Func<byte[]> bytes, bool keepOld = false) => Change(FileChange.Write(GetWritablePath(path), bytes, keepOld));

    /// <summary>Returns the file's contents, or null if there is no such file.</summary>
    public static Task<byte[]?> Read(string path) => ReadFromDisk(path, static fullPath => File.Exists(fullPath) ? File.ReadAllBytes(fullPath) : null);
    public static Task<string?> ReadText(string path) => ReadFromDisk(path, static fullPath => File.Exists(fullPath) ? File.ReadAllText(fullPath) : null);

    /// <summary>Deletes a file along with its old version, or a folder with everything in it.</summary>
    public static Task Delete(string path) => Change(FileChange.Delete(GetWritablePath(path)));

    public static Task Copy(string from, string to) => Change(FileChange.Copy(GetFullPath(from), GetWritablePath(to)));

    /// <summary>Moves a file or folder, replacing whatever was there.</summary>
    public static Task Move(string from, string to) => Change(FileChange.Move(GetWritablePath(from), GetWritablePath(to)));

    /// <summary>Returns all files in a folder and its subfolders in ordinal order, as paths the other methods accept.</summary>
    public static Task<string[]> List(string folder) => ReadFromDisk(folder, fullPath => !Directory.Exists(fullPath) ? [] :
        Directory.EnumerateFiles(fullPath, "*", SearchOption.AllDirectories).Select(file => Path.Combine(folder, Path.GetRelativePath(fullPath, file))).Order(StringComparer.Ordinal).ToArray());

    /// <summary>Blocks until all pending changes have been made.</summary>
    public static void Flush() => FileChange.ApplyAll();

    static Task Change(FileChange change)
    {
        change = change.Queue();
        return Run(() =>
        {
            FileChange.ApplyAll();
            change.Failure?.Throw();
            return true;
        });
    }

    static Task<T> ReadFromDisk<T>(string path, Func<string, T> read)
    {
        string fullPath = GetFullPath(path);
        return Run(() =>
        {
            FileChange.ApplyAll();
            return read(fullPath);
        });
    }

    /// <summary>Does the work on a worker thread if called on the main thread. Other threads can wait for the disk themselves.</summary>
    static Task<T> Run<T>(Func<T> work)
    {
        if (MainThread.IsCurrent)
            return Worker.Run(work);
        try
        {
            return Task.FromResult(work());
        }
        catch (Exception e)
        {
            return Task.FromException<T>(e);
        }
    }

    static string GetFullPath(string path) => path.Split('/', '\\').Contains("..")
        ? throw new ArgumentException($"'{path}' points outside its folder.")
        : Path.GetFullPath(path, Data);

    static string GetWritablePath(string path)
    {
        string fullPath = GetFullPath(path);
        return IsInside(Data, fullPath) ? fullPath : throw new ArgumentException($"'{path}' isn't in the data folder.");
    }

    static bool IsInside(string folder, string path) => path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);
}
