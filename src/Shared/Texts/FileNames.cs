using System.Text.RegularExpressions;

namespace Tolvar.Shared;

public static partial class FileNames
{
    /// <summary>What a player has named, as a file that every system takes.</summary>
    public static string FromTitle(string? title, string extension)
    {
        string name = string.Concat((title ?? "").Select(static c => char.IsControl(c) || "<>:\"/\\|?*".Contains(c) ? '_' : c)).Trim(' ', '.');
        return $"{(name == "" || InvalidOnWindows.IsMatch(name) ? "_" : "")}{name}.{extension}";
    }

    /// <summary>
    /// A name that came from outside, as in an archive, as the shortest path below its folder. One that leads out of it, or that Windows wouldn't take,
    /// is refused with an ArgumentException.
    /// </summary>
    public static string Normalize(string name)
    {
        string folder = Path.GetFullPath("folder"), full = Path.GetFullPath(name.Replace('\\', '/'), folder);
        if (!full.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"'{name}' leads out of its folder.");
        string path = Path.GetRelativePath(folder, full).Replace('\\', '/');
        return InvalidOnWindows.IsMatch(path) ? throw new ArgumentException($"'{name}' can't be a file on Windows.") : path;
    }

    /// <summary>There, devices have these names, whatever their ending, and a dot or a space at the end is lost.</summary>
    [GeneratedRegex(@"(^|/)(CON|PRN|AUX|NUL|(COM|LPT)[1-9¹²³]) *(\.|/|\z)|[. ](/|\z)", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex InvalidOnWindows { get; }
}
