namespace Mirevale.Server.Core;

/// <summary>Reads the texts sent to every game. A file in the host's folder overrides the embedded one of the same name, without a restart.</summary>
public sealed class ServedFiles(ServerFolder folder)
{
    static readonly string Version = typeof(ServedFiles).Assembly.GetName().Version!.ToString(3);

    /// <summary>Returns the first file that exists. {Version} stands for the server's version.</summary>
    /// <param name="names">In order of preference.</param>
    public string ReadText(params string[] names)
    {
        string text = names.Select(folder.GetPath).FirstOrDefault(File.Exists) is { } overriding ? File.ReadAllText(overriding) : names.Select(EmbeddedFiles.ReadText).First(static found => found != null)!;
        return text.Replace("{Version}", Version);
    }
}
