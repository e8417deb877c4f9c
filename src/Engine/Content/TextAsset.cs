namespace Engine;

/// <summary>A packaged text: any .txt file, and a .json file that is no data asset.</summary>
public sealed record TextAsset(string Name, string Text);
