using System.Reflection;
using System.Text;

namespace Engine;

/// <summary>
/// Reads and writes the player's files, from any thread. Relative paths start in the data folder; absolute paths can be read anywhere, but written only
/// inside it. Changes are made in call order, awaited or not, and reads see all earlier ones.
/// </summary>
public static class Files
{
    /// <summary>Not verified, because the system folder may not exist yet. Its path would then be empty, and files would end up in the working directory.</summary>
    static string _data = Path.GetFullPath(Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        Assembly.GetEntryAssembly()?.GetName().Name ?? "Engine"));

    /// <summary>The folder for the player's files.</summary>
    public static string Data { get => _data; set => _data = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value)); }

    /// <summary>A folder for files that may be deleted at any time.</summary>
    public static string Temp => Path.Combine(Data, "Temp");

    /// <summary>Returns the system's error message if the data folder isn't writable, otherwise null.</summary>
    public static string? ReadOnlyReason()
    {
        string trial = Path.Combine(Data, Path.GetRandomFileName());
        try
        {
            Directory.CreateDirectory(Data);
            using (File.Create(trial, 1, FileOptions.DeleteOnClose))
                return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e.Message.Replace(trial, Data);
        }
    }

    /// <summary>
    /// Replaces the old file only once the new one is safely on disk. 'keepOld' keeps the old version as ".old"; the first version is copied there, so
    /// there are always two. The bytes must not change after the call.
    /// </summary>
    public static Task Write(string path, byte[] bytes, bool keepOld = false) => Write(path, () => bytes, keepOld);
    public static Task Write(string path, string text, bool keepOld = false) => Write(path, () => Encoding.UTF8.GetBytes(text), keepOld);

    /// <summary>'bytes' is called on the thread that writes the file, and not at all if a newer write replaces this one.</summary>
    public static Task Write(string path, Func<byte[]> bytes, bool keepOld = false) => Change(FileChange.Write(WritablePath(path), bytes, keepOld));

    /// <summary>Returns null if there is no such file.</summary>
    public static Task<byte[]?> Read(string path) => ReadFromDisk(path, static full => File.Exists(full) ? File.ReadAllBytes(full) : null);
    public static Task<string?> ReadText(string path) => ReadFromDisk(path, static full => File.Exists(full) ? File.ReadAllText(full) : null);

    /// <summary>Deletes a file along with its old version, or a folder with everything in it.</summary>
    public static Task Delete(string path) => Change(FileChange.Delete(WritablePath(path)));

    public static Task Copy(string from, string to) => Change(FileChange.Copy(FullPath(from), WritablePath(to)));

    /// <summary>Moves a file or folder, replacing whatever was there.</summary>
    public static Task Move(string from, string to) => Change(FileChange.Move(WritablePath(from), WritablePath(to)));

    /// <summary>Returns all files in a folder and its subfolders in ordinal order, as paths the other methods accept.</summary>
    public static Task<string[]> List(string folder) => ReadFromDisk(folder, full => !Directory.Exists(full) ? [] :
        Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories).Select(file => Path.Combine(folder, Path.GetRelativePath(full, file))).Order(StringComparer.Ordinal).ToArray());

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
        string full = FullPath(path);
        return Run(() =>
        {
            FileChange.ApplyAll();
            return read(full);
        });
    }

    /// <summary>Runs the work on a worker if called on the main thread. Other threads may wait for the disk.</summary>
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

    static string FullPath(string path) => path.Split('/', '\\').Contains("..")
        ? throw new ArgumentException($"'{path}' leads out of its folder.")
        : Path.GetFullPath(path, Data);

    static string WritablePath(string path)
    {
        string full = FullPath(path);
        return IsBelow(Data, full) ? full : throw new ArgumentException($"'{path}' doesn't lie in the data folder.");
    }

    static bool IsBelow(string folder, string path) => path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);
}
