using System.Text;

namespace Engine;

/// <summary>A packaged file as its reader gets it.</summary>
public sealed class AssetFile(string path, string ending, string fullPath)
{
    /// <summary>In the content folder, without the ending.</summary>
    public string Path => path;
    public string Ending => ending;
    public byte[] Bytes => File.ReadAllBytes(fullPath);
    public string Text => File.ReadAllText(fullPath, Encoding.UTF8);

    /// <summary>The file of the same path with another ending, such as ".sprite.json"; null if there is none.</summary>
    public AssetFile? Beside(string otherEnding)
    {
        string other = fullPath[..^ending.Length] + otherEnding;
        return File.Exists(other) ? new(path, otherEnding, other) : null;
    }
}
