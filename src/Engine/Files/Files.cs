using System.Reflection;
using System.Text;

namespace Engine;

/// <summary>
/// The player's files, from any thread. Paths count from the data folder. A whole path may be read anywhere, but written only in that folder.
/// Changes are made in the order of the calls, awaited or not; reading sees all that were asked for before.
/// </summary>
public static class Files
{
    /// <summary>Unverified: where the system's folder doesn't exist yet its name would be empty, and the player's files would lie wherever he started the program.</summary>
    static string _data = Path.GetFullPath(Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        Assembly.GetEntryAssembly()?.GetName().Name ?? "Engine"));

    /// <summary>The player's folder.</summary>
    public static string Data { get => _data; set => _data = Path.TrimEndingDirectorySeparator(Path.GetFullPath(value)); }

    /// <summary>For what nobody will miss.</summary>
    public static string Temp => Path.Combine(Data, "Temp");

    /// <summary>Why nothing can be written there, in the system's words. Null if it can.</summary>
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
    /// The former file is replaced only when the new one is safely on the disk. 'keepOld' leaves it beside, as ".old"; a first file gets a twin there, so there are always two.
    /// The bytes must not change any more.
    /// </summary>
    public static Task Write(string path, byte[] bytes, bool keepOld = false) => Write(path, () => bytes, keepOld);
    public static Task Write(string path, string text, bool keepOld = false) => Write(path, () => Encoding.UTF8.GetBytes(text), keepOld);

    /// <summary>The bytes are made by the thread that writes them, and not at all if a newer write takes the place of this one.</summary>
    public static Task Write(string path, Func<byte[]> bytes, bool keepOld = false) => Change(FileChange.Write(WritablePath(path), bytes, keepOld));

    /// <summary>Null if there is no such file.</summary>
    public static Task<byte[]?> Read(string path) => ReadFromDisk(path, static full => File.Exists(full) ? File.ReadAllBytes(full) : null);
    public static Task<string?> ReadText(string path) => ReadFromDisk(path, static full => File.Exists(full) ? File.ReadAllText(full) : null);

    /// <summary>A file, with the old one beside it, or a folder with all that it holds.</summary>
    public static Task Delete(string path) => Change(FileChange.Delete(WritablePath(path)));

    public static Task Copy(string from, string to) => Change(FileChange.Copy(FullPath(from), WritablePath(to)));

    /// <summary>A file or a folder, in the place of what was there.</summary>
    public static Task Move(string from, string to) => Change(FileChange.Move(WritablePath(from), WritablePath(to)));

    /// <summary>All files in a folder and in those below it, in ordinal order, as paths that the other calls take.</summary>
    public static Task<string[]> List(string folder) => ReadFromDisk(folder, full => !Directory.Exists(full) ? [] :
        Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories).Select(file => Path.Combine(folder, Path.GetRelativePath(full, file))).Order(StringComparer.Ordinal).ToArray());

    /// <summary>Returns when everything asked for is on the disk.</summary>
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

    /// <summary>Other threads may wait for the disk themselves; the main thread has it done.</summary>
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
