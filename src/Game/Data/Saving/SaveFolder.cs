using System.Globalization;

namespace Mirevale.Data.Saving;

/// <summary>Manages the folder with the player's progress and maps. Even if the game crashes while replacing the save, either the old or the new save is complete.</summary>
static class SaveFolder
{
    internal const string Current = "Data",
        Next = "Data.next",   // the new save until it replaces the current one
        Kept = "Kept",   // backups
        Waiting = "Waiting",   // saves of players who will return to this computer
        ProgressFile = "GameData.json";
    const string OldWaitingFolder = "Home";   // where older versions kept a single waiting save
    const int MaxBackups = 10;   // how many of the latest backups to keep, and for how many days to keep the first backup as well

    static readonly string[] MapFolders = ["Maps", "Unsaved"];   // saved maps, and unsaved changes in the editor

    public static IEnumerable<string> KeptSaves => GetNumberedFolders(Kept).Where(IsSave);   // oldest first
    public static IEnumerable<string> WaitingSaves => GetNumberedFolders(Waiting).Prepend(GetFullPath(OldWaitingFolder)).Where(IsSave);   // saves of players who will return to this computer

    /// <summary>Completes or undoes a save replacement that was interrupted when the game last ran. Must be called before anything is loaded.</summary>
    public static void FinishReplacement()
    {
        Files.Flush();
        if (!Directory.Exists(GetFullPath(Next)))
            return;
        if (!Directory.Exists(GetFullPath(Current)) && IsSave(GetFullPath(Next)))
            Directory.Move(GetFullPath(Next), GetFullPath(Current));
        else
            Directory.Delete(GetFullPath(Next), recursive: true);
    }

    /// <summary>Replaces the current save with another one. Must be called on a worker thread while nothing is being saved.</summary>
    /// <param name="files">The new save's maps, keyed by their path within the save. Null to keep the current ones.</param>
    /// <param name="currentProgress">The final progress of the current save. Only written after the current save has been moved, so a crash before that changes nothing.</param>
    /// <param name="parent">Where to move the current save: <see cref="Kept"/> or <see cref="Waiting"/>.</param>
    /// <param name="shouldDelete">Decides whether to delete an old save, based on its progress.</param>
    public static async Task ReplaceCurrent(byte[] progress, IReadOnlyDictionary<string, byte[]>? files, byte[] currentProgress, string parent, Predicate<byte[]>? shouldDelete = null)
    {
        Files.Flush();
        await Files.Delete(Next);
        await Write(Next, progress, files ?? ReadMaps());
        string destination = GetNextFolder(parent);
        await Files.Move(Current, destination);
        try
        {
            await Files.Write($"{destination}/{ProgressFile}", currentProgress, keepOld: true);
            await Files.Move(Next, Current);
        }
        catch
        {
            await Files.Move(destination, Current);   // the game continues with the old save
            throw;
        }
        if (shouldDelete != null)
            Delete(KeptSaves.Concat(WaitingSaves).Where(folder => shouldDelete(File.ReadAllBytes($"{folder}/{ProgressFile}"))));
        DeleteOldest();
    }

    /// <summary>Backs up a save that nobody will continue playing, in case the player wants it back.</summary>
    public static async Task AddBackup(byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        await Add(Kept, progress, files);
        DeleteOldest();
    }

    /// <summary>Stores a copy of the current save. Players who continue on another server can return to this copy later.</summary>
    public static async Task CopyToWaiting()
    {
        Files.Flush();
        await Add(Waiting, File.ReadAllBytes(GetFullPath($"{Current}/{ProgressFile}")), ReadMaps());
    }

    /// <summary>Reads a save's maps and returns their contents, keyed by their path within the save.</summary>
    public static Dictionary<string, byte[]> ReadMaps(Predicate<string>? filter = null, string save = Current) => MapFolders
        .Select(folder => GetFullPath($"{save}/{folder}")).Where(Directory.Exists)
        .SelectMany(static folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        .Select(file => Path.GetRelativePath(GetFullPath(save), file).Replace('\\', '/'))
        .Where(path => filter?.Invoke(path) != false)
        .ToDictionary(static path => path, path => File.ReadAllBytes(GetFullPath($"{save}/{path}")));

    static async Task Add(string parent, byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        string tempFolder = $"{parent}/new";
        await Files.Delete(tempFolder);
        await Write(tempFolder, progress, files);
        await Files.Move(tempFolder, GetNextFolder(parent));
    }

    static async Task Write(string folder, byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        foreach ((string path, byte[] bytes) in files)
            await Files.Write($"{folder}/{path}", bytes);
        await Files.Write($"{folder}/{ProgressFile}", progress, keepOld: true);
    }

    /// <summary>Returns the path for a new folder, named with the next unused number. Dates wouldn't be safe names: if the clock is wrong, they could repeat and overwrite existing folders.</summary>
    static string GetNextFolder(string parent)
    {
        Directory.CreateDirectory(GetFullPath(parent));
        return $"{parent}/{GetNumberedFolders(parent).Where(IsSave).Select(ParseNumber).LastOrDefault() + 1}";
    }

    /// <summary>Returns all numbered folders in ascending order, including partly deleted ones.</summary>
    static IEnumerable<string> GetNumberedFolders(string parent) => Directory.Exists(GetFullPath(parent)) ? Directory.GetDirectories(GetFullPath(parent)).Where(static folder => ParseNumber(folder) > 0).OrderBy(ParseNumber) : [];

    /// <summary>Deletes the oldest backups, but keeps the first of each recent day. Otherwise, a server could push out all of them by sending one save after another.</summary>
    static void DeleteOldest()
    {
        IEnumerable<string> firstOfDays = KeptSaves.GroupBy(static folder => File.GetLastWriteTimeUtc($"{folder}/{ProgressFile}").Date).Select(static day => day.First());
        Delete(GetNumberedFolders(Kept).Except(KeptSaves.TakeLast(MaxBackups)).Except(firstOfDays.TakeLast(MaxBackups)));
    }

    /// <summary>Deletes saves. Deletes the progress file first, so a partly deleted folder isn't mistaken for a save.</summary>
    static void Delete(IEnumerable<string> folders)
    {
        foreach (string folder in folders.ToList())
            try
            {
                File.Delete($"{folder}/{ProgressFile}");
                Directory.Delete(folder, recursive: true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                EngineLog.Warn($"'{folder}' can't be deleted: {e.Message}");
            }
    }

    static bool IsSave(string folder) => File.Exists($"{folder}/{ProgressFile}");
    static int ParseNumber(string folder) => int.TryParse(Path.GetFileName(folder), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;

    static string GetFullPath(string path) => Path.Combine(Files.Data, path);
}
