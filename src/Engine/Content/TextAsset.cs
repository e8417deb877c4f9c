namespace Engine;

/// <summary>A packaged text: any .txt file, and a .json file that is no data asset.</summary>
public sealed record TextAsset(string Text)
{
    [AtStart]
    static void Begin()
    {
        Assets.AddReader(".txt", (file, _) => new TextAsset(file.Text));
        Assets.AddReader(".json", (file, _) => new TextAsset(file.Text));
    }
}
