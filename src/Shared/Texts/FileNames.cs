namespace Tolvar.Shared;

public static class FileNames
{
    /// <summary>What a player has named, as a file that every system takes.</summary>
    public static string Of(string? title, string ending)
    {
        string name = string.Concat((title ?? "").Select(static c => char.IsControl(c) || "<>:\"/\\|?*".Contains(c) ? '_' : c)).Trim(' ', '.');
        return $"{(name == "" ? "_" : name)}.{ending}";
    }

    /// <summary>A name that came from outside, as in an archive, as the shortest path below its folder. One that leads out of it is refused with an ArgumentException.</summary>
    public static string Clean(string name)
    {
        string folder = Path.GetFullPath("folder"), full = Path.GetFullPath(name.Replace('\\', '/'), folder);
        return full.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? Path.GetRelativePath(folder, full).Replace('\\', '/')
            : throw new ArgumentException($"'{name}' leads out of its folder.");
    }
}
