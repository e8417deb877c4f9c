namespace Mirevale.Server.House;

/// <summary>Files that come with the program.</summary>
static class Packaged
{
    public static IEnumerable<string> Names(string folder, string ending) => typeof(Packaged).Assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith(folder, StringComparison.Ordinal) && name.EndsWith(ending, StringComparison.Ordinal));

    public static string? Find(string name)
    {
        using Stream? stream = Open(name);
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
    }

    /// <summary>Empty if there is no such file.</summary>
    public static byte[] Bytes(string name)
    {
        using Stream? stream = Open(name);
        return stream?.ReadAtMost(int.MaxValue).ToArray() ?? [];
    }

    public static Stream? Open(string name) => typeof(Packaged).Assembly.GetManifestResourceStream(name);
}
