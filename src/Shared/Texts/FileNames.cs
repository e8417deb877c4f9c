namespace Tolvar.Shared;

public static class FileNames
{
    /// <summary>A name that came from outside, as in an archive, as the shortest path below its folder. One that leads out of it is refused with an ArgumentException.</summary>
    public static string Clean(string name)
    {
        string folder = Path.GetFullPath("folder"), full = Path.GetFullPath(name.Replace('\\', '/'), folder);
        return full.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? Path.GetRelativePath(folder, full).Replace('\\', '/')
            : throw new ArgumentException($"'{name}' leads out of its folder.");
    }
}
