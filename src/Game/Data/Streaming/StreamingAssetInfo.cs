namespace Mirevale.Data.Streaming;

/// <summary>A file that comes with the game. Its path is relative to the folder of streaming assets.</summary>
public record StreamingAssetInfo(string Path, uint Checksum);
