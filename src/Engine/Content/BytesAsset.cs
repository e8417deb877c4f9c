namespace Engine;

/// <summary>A packaged file that no other reader handles.</summary>
public sealed record BytesAsset(byte[] Bytes);
