namespace Mirevale.Data.Streaming;

/// <summary>A shipped file by its path below the streaming folder.</summary>
public record StreamingAssetInfo(string Path, uint Checksum);
