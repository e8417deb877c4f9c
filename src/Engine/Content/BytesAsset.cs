namespace Engine;

/// <summary>The contents of a packaged file that no other reader handles.</summary>
public sealed record BytesAsset(byte[] Bytes);
