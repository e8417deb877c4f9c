namespace Mirevale.Server.Core;

/// <summary>Reads files embedded in the server's assembly.</summary>
static class EmbeddedFiles
{
    public static IEnumerable<string> GetNames(string folder, string extension) => typeof(EmbeddedFiles).Assembly.GetManifestResourceNames()
        .Where(name => name.StartsWith(folder, StringComparison.Ordinal) && name.EndsWith(extension, StringComparison.Ordinal));

    public static string? ReadText(string name)
    {
        using Stream? stream = Open(name);
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
    }

    /// <summary>Returns the file's contents, or an empty array if there is no such file.</summary>
    public static byte[] ReadBytes(string name)
    {
        using Stream? stream = Open(name);
        return stream?.ReadAtMost(int.MaxValue).ToArray() ?? [];
    }

    public static Stream? Open(string name) => typeof(EmbeddedFiles).Assembly.GetManifestResourceStream(name);
}
