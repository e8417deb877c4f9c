namespace Mirevale.Server.House;

/// <summary>Files that come with the program.</summary>
static class Packaged
{
    public static string? Find(string name)
    {
        using Stream? stream = Open(name);
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
    }

    public static Stream? Open(string name) => typeof(Packaged).Assembly.GetManifestResourceStream(name);
}
