namespace Engine;

/// <summary>A packaged file of a kind that nothing else reads.</summary>
public sealed record BytesAsset(byte[] Bytes);
