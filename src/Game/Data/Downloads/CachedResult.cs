namespace Mirevale.Data.Downloads;

/// <summary>A downloaded file, or the reason the download failed.</summary>
public readonly struct CachedResult<T>(T? value, bool success, string error)
{
    public readonly T? Value = value;
    public readonly bool Success = success;
    public readonly string Error = error;

    public static CachedResult<T> Ok(T value) => new(value, true, "");

    public static CachedResult<T> Fail(string error) => new(default, false, error);
}
