namespace Mirevale.Data.Streaming;

/// <summary>A file shipped with the game. Its path is relative to the streaming assets folder.</summary>
public record StreamingAssetInfo(string Path, uint Checksum);
