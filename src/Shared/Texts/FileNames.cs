using System.Text.RegularExpressions;

namespace Tolvar.Shared;

public static partial class FileNames
{
    /// <summary>Converts a title entered by the player to a file name that is valid on every system.</summary>
    public static string FromTitle(string? title, string extension)
    {
        string name = string.Concat((title ?? "").Select(static c => char.IsControl(c) || "<>:\"/\\|?*".Contains(c) ? '_' : c)).Trim(' ', '.');
        return $"{(name == "" || InvalidOnWindows.IsMatch(name) ? "_" : "")}{name}.{extension}";
    }

    /// <summary>Normalises a relative path from an untrusted source, such as a zip file. Throws if it leads out of its folder or isn't valid on Windows.</summary>
    public static string Normalize(string name)
    {
        string folder = Path.GetFullPath("folder"), full = Path.GetFullPath(name.Replace('\\', '/'), folder);
        if (!full.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            throw new ArgumentException($"'{name}' points outside its folder.");
        string path = Path.GetRelativePath(folder, full).Replace('\\', '/');
        return InvalidOnWindows.IsMatch(path) ? throw new ArgumentException($"'{name}' isn't a valid file name on Windows.") : path;
    }

    /// <summary>Matches names that don't work on Windows: device names, with any extension, and names ending in dots or spaces, which Windows drops.</summary>
    [GeneratedRegex(@"(^|/)(CON|PRN|AUX|NUL|(COM|LPT)[1-9¹²³]) *(\.|/|\z)|[. ](/|\z)", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex InvalidOnWindows { get; }
}
