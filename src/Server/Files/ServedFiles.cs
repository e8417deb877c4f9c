using Mirevale.Server.House;

namespace Mirevale.Server.Files;

/// <summary>What the server tells every game. A file in the host's folder goes before the packaged one of the same name, and counts from its next reading on.</summary>
public sealed class ServedFiles(ServerFolder folder)
{
    static readonly string Version = typeof(ServedFiles).Assembly.GetName().Version!.ToString(3);

    /// <summary>Where it mentions the version, the server's own is meant.</summary>
    public string Text(string name)
    {
        string own = folder.At(name);
        return (File.Exists(own) ? File.ReadAllText(own) : Packaged.Find(name) ?? "{}").Replace("{Version}", Version);
    }
}
