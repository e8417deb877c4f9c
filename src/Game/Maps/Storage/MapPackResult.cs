namespace Mirevale.Maps.Storage;

public record MapPackResult(MapPackResult.PackResult Result, string FilePath)
{
    public enum PackResult { None, Success }
}
