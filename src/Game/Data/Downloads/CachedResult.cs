namespace Mirevale.Data.Downloads;

/// <summary>What was downloaded, or why nothing was.</summary>
public readonly struct CachedResult<T>(T? value, bool success, string error)
{
    public readonly T? Value = value;
    public readonly bool Success = success;
    public readonly string Error = error;

    public static CachedResult<T> Ok(T value) => new(value, true, "");

    public static CachedResult<T> Fail(string error) => new(default, false, error);
}
