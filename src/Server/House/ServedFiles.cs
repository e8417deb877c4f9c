namespace Mirevale.Server.House;

/// <summary>What the server tells every game. A file in the host's folder goes before the packaged one of the same name, and counts from its next reading on.</summary>
public sealed class ServedFiles(ServerFolder folder)
{
    static readonly string Version = typeof(ServedFiles).Assembly.GetName().Version!.ToString(3);

    /// <summary>Where it mentions the version, the server's own is meant.</summary>
    /// <param name="names">The first one that there is.</param>
    public string ReadText(params string[] names)
    {
        string text = names.Select(folder.GetPath).FirstOrDefault(File.Exists) is { } overriding ? File.ReadAllText(overriding) : names.Select(EmbeddedFiles.ReadText).First(static found => found != null)!;
        return text.Replace("{Version}", Version);
    }
}
