namespace Mirevale.Server.Core;

/// <summary>Reads the text files sent to every game. The host can override an embedded file, without a restart, by placing one with the same name in the server's folder.</summary>
public sealed class OverridableTextFiles(ServerFolder folder)
{
    static readonly string Version = typeof(OverridableTextFiles).Assembly.GetName().Version!.ToString(3);

    /// <summary>Returns the text of the first file that exists, in the server's folder or else among the embedded files. {Version} is replaced with the server's version.</summary>
    /// <param name="names">The names of the files to try, in order of preference.</param>
    public string ReadText(params string[] names)
    {
        string text = names.Select(folder.GetPath).FirstOrDefault(File.Exists) is { } overriding ? File.ReadAllText(overriding) : names.Select(EmbeddedFiles.ReadText).First(static found => found != null)!;
        return text.Replace("{Version}", Version);
    }
}
