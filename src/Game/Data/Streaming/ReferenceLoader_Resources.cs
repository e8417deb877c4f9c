namespace Mirevale.Data.Streaming;

/// <summary>Takes the reference files from a packaged folder.</summary>
public class ReferenceLoader_Resources(string basePath) : IReferenceLoader
{
    public Task<string> LoadFile(string path) => Task.FromResult(Assets.Get<TextAsset>(Path.ChangeExtension($"{basePath}/{path}", null))!.Text);
}
