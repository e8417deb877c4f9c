namespace Mirevale.Data.Streaming;

/// <summary>Lets <see cref="References"/> load its lists from the files shipped with the game.</summary>
public class ReferenceLoader_Resources(string basePath) : IReferenceLoader
{
    public Task<string> LoadFile(string path)
    {
        string packagedPath = Path.ChangeExtension($"{basePath}/{path}", null);
        return Assets.Get<TextAsset>(packagedPath) is { } file ? Task.FromResult(file.Text) : throw new FileNotFoundException(packagedPath);
    }
}
