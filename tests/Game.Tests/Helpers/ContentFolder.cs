namespace Mirevale.Tests.Helpers;

/// <summary>Replaces the game's content while it exists. Add JSON files by setting their text for a path without the extension.</summary>
sealed class ContentFolder : IDisposable
{
    public ContentFolder() => Assets.Root = Directory.CreateTempSubdirectory("content").FullName;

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
