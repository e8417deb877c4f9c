namespace Mirevale.Data.Streaming;

public record StreamingAssetLoadOp(StreamingAssetLoadOp.ResultType Result, byte[] Data)
{
    public enum ResultType
    {
        AlreadyCached = 0,
        Loaded = 1,
    }
}
