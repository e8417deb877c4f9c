namespace Mirevale.Server.House;

/// <summary>Texts that come with the program.</summary>
static class Packaged
{
    public static string? Find(string name)
    {
        using Stream? stream = typeof(Packaged).Assembly.GetManifestResourceStream(name);
        return stream == null ? null : new StreamReader(stream).ReadToEnd();
    }
}
