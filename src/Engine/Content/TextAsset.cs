namespace Engine;

/// <summary>A packaged text file: any .txt file, or a .json file that isn't a data asset.</summary>
public sealed record TextAsset(string Name, string Text);
