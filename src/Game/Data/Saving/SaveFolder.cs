using System.Globalization;

namespace Mirevale.Data.Saving;

/// <summary>
/// The player's save is a folder: his progress and his maps. Another save takes its place in two moves, and the former one is kept.
/// Wherever the program ends, the next start finds one of the two whole: the progress is written last.
/// </summary>
static class SaveFolder
{
    internal const string Current = "Data", Next = "Data.next", Kept = "Kept", Waiting = "Waiting", Progress = "GameData.json";

    /// <summary>Where one waited that was left at home, before others did.</summary>
    const string Home = "Home";

    const int MostKept = 10;

    /// <summary>Of maps, as they were saved and as they lie unsaved in the editor.</summary>
    static readonly string[] MapFolders = ["Maps", "Unsaved"];

    /// <summary>By their numbers, the oldest first.</summary>
    public static IEnumerable<string> AllKept => Numbered(Kept).Where(IsSave);

    /// <summary>Those whose players will go on with them here.</summary>
    public static IEnumerable<string> AllWaiting => Numbered(Waiting).Prepend(Full(Home)).Where(IsSave);

    /// <summary>Ends what the last run left half done, before anything is read.</summary>
    public static void Finish()
    {
        Files.Flush();
        if (!Directory.Exists(Full(Next)))
            return;
        if (!Directory.Exists(Full(Current)) && IsSave(Full(Next)))
            Directory.Move(Full(Next), Full(Current));
        else
            Directory.Delete(Full(Next), recursive: true);
    }

    /// <summary>Beside the main thread, while nobody saves.</summary>
    /// <param name="files">That come with the progress, by their paths; null for the maps that are here.</param>
    /// <param name="last">The progress of the present save, as it is from now on. Until then it stays whose it was, also if the computer fails.</param>
    /// <param name="place">Of the present save from now on: with those that are kept, or that wait.</param>
    /// <param name="isDeleted">Tells by its progress whether a former save is deleted rather than kept.</param>
    public static async Task Replace(byte[] progress, IReadOnlyDictionary<string, byte[]>? files, byte[] last, string place, Predicate<byte[]>? isDeleted = null)
    {
        Files.Flush();
        await Files.Delete(Next);
        await Write(Next, progress, files ?? ReadMaps());
        string former = NextIn(place);
        await Files.Move(Current, former);
        try
        {
            await Files.Write($"{former}/{Progress}", last, keepOld: true);
            await Files.Move(Next, Current);
        }
        catch
        {
            await Files.Move(former, Current);   // the game goes on with it
            throw;
        }
        if (isDeleted != null)
            Delete(AllKept.Concat(AllWaiting).Where(folder => isDeleted(File.ReadAllBytes($"{folder}/{Progress}"))));
        DeleteOldest();
    }

    /// <summary>Puts a save that nobody plays on with to the others that are kept.</summary>
    public static async Task Keep(byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        await Add(Kept, progress, files);
        DeleteOldest();
    }

    /// <summary>The player takes the present save along, and finds it here, too, when he comes back.</summary>
    public static async Task CopyToWaiting()
    {
        Files.Flush();
        await Add(Waiting, File.ReadAllBytes(Full($"{Current}/{Progress}")), ReadMaps());
    }

    /// <summary>The files of the maps that are here, or in another save, by their paths in it.</summary>
    public static Dictionary<string, byte[]> ReadMaps(Predicate<string>? isWanted = null, string save = Current) => MapFolders
        .Select(folder => Full($"{save}/{folder}")).Where(Directory.Exists)
        .SelectMany(static folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        .Select(file => Path.GetRelativePath(Full(save), file).Replace('\\', '/'))
        .Where(path => isWanted?.Invoke(path) != false)
        .ToDictionary(static path => path, path => File.ReadAllBytes(Full($"{save}/{path}")));

    static async Task Add(string place, byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        string fresh = $"{place}/new";
        await Files.Delete(fresh);
        await Write(fresh, progress, files);
        await Files.Move(fresh, NextIn(place));
    }

    static async Task Write(string folder, byte[] progress, IReadOnlyDictionary<string, byte[]> files)
    {
        foreach ((string path, byte[] bytes) in files)
            await Files.Write($"{folder}/{path}", bytes);
        await Files.Write($"{folder}/{Progress}", progress, keepOld: true);
    }

    /// <summary>No time in the name: clocks go back, and a move deletes what is in its way.</summary>
    static string NextIn(string place)
    {
        Directory.CreateDirectory(Full(place));
        return $"{place}/{Numbered(place).Where(IsSave).Select(Number).LastOrDefault() + 1}";
    }

    /// <summary>Also those that are half deleted.</summary>
    static IEnumerable<string> Numbered(string place) => Directory.Exists(Full(place)) ? Directory.GetDirectories(Full(place)).Where(static folder => Number(folder) > 0).OrderBy(Number) : [];

    /// <summary>The first one of a day outlives the others: a server that sends one save after another must not bury it.</summary>
    static void DeleteOldest()
    {
        IEnumerable<string> firstOfDays = AllKept.GroupBy(static folder => File.GetLastWriteTimeUtc($"{folder}/{Progress}").Date).Select(static day => day.First());
        Delete(Numbered(Kept).Except(AllKept.TakeLast(MostKept)).Except(firstOfDays.TakeLast(MostKept)));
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
