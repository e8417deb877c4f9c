using System.Globalization;

namespace Mirevale.Data.Saving;

/// <summary>
/// The player's save is a folder: his progress and his maps. Another save takes its place in two moves, and the former one is kept.
/// Wherever the program ends, the next start finds one of the two whole: the progress is written last.
/// </summary>
static class SaveFolder
{
    internal const string Current = "Data", Next = "Data.next", Kept = "Kept", Home = "Home", Progress = "GameData.json";

    const int MostKept = 10;

    /// <summary>Of maps, as they were saved and as they lie unsaved in the editor.</summary>
    static readonly string[] MapFolders = ["Maps", "Unsaved"];

    /// <summary>By their numbers, the oldest first.</summary>
    public static IEnumerable<string> AllKept => Numbered.Where(IsSave);

    /// <summary>Also those that are half deleted.</summary>
    static IEnumerable<string> Numbered => Directory.Exists(Full(Kept)) ? Directory.GetDirectories(Full(Kept)).Where(static folder => Number(folder) > 0).OrderBy(Number) : [];

    /// <summary>Ends what the last run left half done, before anything is read.</summary>
    public static void Finish()
    {
        Files.Finish();
        if (!Directory.Exists(Full(Next)))
            return;
        if (!Directory.Exists(Full(Current)) && IsSave(Full(Next)))
            Directory.Move(Full(Next), Full(Current));
        else
            Directory.Delete(Full(Next), recursive: true);
    }

    /// <summary>Beside the main thread, while nobody saves.</summary>
    /// <param name="files">That come with the progress, by their paths; null for the maps that are here.</param>
    /// <param name="isDeleted">Tells by its progress whether a former save is deleted rather than kept.</param>
    public static async Task Replace(byte[] progress, IReadOnlyDictionary<string, byte[]>? files, Predicate<byte[]>? isDeleted = null)
    {
        Files.Finish();
        await Files.Delete(Next);
        await Write(Next, progress, files ?? ReadMaps());
        await Files.Move(Current, NextKept());
        await Files.Move(Next, Current);
        if (isDeleted != null)
            Delete(AllKept.Append(Full(Home)).Where(folder => IsSave(folder) && isDeleted(File.ReadAllBytes($"{folder}/{Progress}"))));
        DeleteOldest();
    }

    /// <summary>Puts a save that nobody plays on with to the others that are kept.</summary>
    public static async Task Keep(byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        const string fresh = $"{Kept}/new";
        await Files.Delete(fresh);
        await Write(fresh, progress, files);
        await Files.Move(fresh, NextKept());
        DeleteOldest();
    }

    /// <summary>Remembers the save with which the player leaves home. One that still lies there is kept.</summary>
    public static async Task CopyHome()
    {
        await KeepHome();
        const string fresh = $"{Home}.next";
        await Files.Delete(fresh);
        await Write(fresh, File.ReadAllBytes(Full($"{Current}/{Progress}")), ReadMaps());
        await Files.Move(fresh, Home);
    }

    /// <summary>He plays on with another one.</summary>
    public static async Task KeepHome()
    {
        if (!IsSave(Full(Home)))
            return;
        await Files.Move(Home, NextKept());
        DeleteOldest();
    }

    /// <summary>Null if he isn't away.</summary>
    public static byte[]? ReadHome() => IsSave(Full(Home)) ? File.ReadAllBytes(Full($"{Home}/{Progress}")) : null;

    /// <summary>The files of the maps that are here, or in another save, by their paths in it.</summary>
    public static Dictionary<string, byte[]> ReadMaps(Predicate<string>? isWanted = null, string save = Current) => MapFolders
        .Select(folder => Full($"{save}/{folder}")).Where(Directory.Exists)
        .SelectMany(static folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        .Select(file => Path.GetRelativePath(Full(save), file).Replace('\\', '/'))
        .Where(path => isWanted?.Invoke(path) != false)
        .ToDictionary(static path => path, path => File.ReadAllBytes(Full($"{save}/{path}")));

    static async Task Write(string folder, byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        foreach ((string path, byte[] bytes) in files)
            await Files.Write($"{folder}/{path}", bytes);
        await Files.Write($"{folder}/{Progress}", progress, keepOld: true);
    }

    /// <summary>No time in the name: clocks go back, and a move deletes what is in its way.</summary>
    static string NextKept()
    {
        Directory.CreateDirectory(Full(Kept));
        return $"{Kept}/{AllKept.Select(Number).LastOrDefault() + 1}";
    }

    /// <summary>The first one of a day outlives the others: a server that sends one save after another must not bury it.</summary>
    static void DeleteOldest()
    {
        IEnumerable<string> firstOfDays = AllKept.GroupBy(static folder => File.GetLastWriteTimeUtc($"{folder}/{Progress}").Date).Select(static day => day.First());
        Delete(Numbered.Except(AllKept.TakeLast(MostKept)).Except(firstOfDays.TakeLast(MostKept)));
    }

    /// <summary>Without its progress it is no save any more. One that another program holds stays: the save that he goes on with is in its place already.</summary>
    static void Delete(IEnumerable<string> folders)
    {
        foreach (string folder in folders.ToList())
            try
            {
                File.Delete($"{folder}/{Progress}");
                Directory.Delete(folder, recursive: true);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                EngineLog.Warn($"'{folder}' can't be deleted: {e.Message}");
            }
    }

    static bool IsSave(string folder) => File.Exists($"{folder}/{Progress}");
    static int Number(string folder) => int.TryParse(Path.GetFileName(folder), NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;

    static string Full(string path) => Path.Combine(Files.Data, path);
}
