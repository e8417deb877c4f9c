namespace Mirevale.Tests.Helpers;

/// <summary>Replaces the game's content with a temporary folder while it exists.</summary>
sealed class ContentFolder : IDisposable
{
    public ContentFolder() => Assets.Root = Directory.CreateTempSubdirectory("content").FullName;

    /// <summary>Writes a JSON file. The path must not include the extension.</summary>
    public string this[string path]
    {
        set
        {
            string file = Path.Combine(Assets.Root, path + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, value);
        }
    }

    public void Dispose()
    {
        Directory.Delete(Assets.Root, recursive: true);
        Setup.UseContent();
        Loop.Begin();
    }
}
