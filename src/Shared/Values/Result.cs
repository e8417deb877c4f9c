namespace Tolvar.Shared;

/// <summary>The result of a request: a value, or the reason why there is none.</summary>
public readonly struct Result<T>(T? value, bool success, string error)
{
    public readonly bool Success = success;
    public readonly T? Value = value;
    public readonly string Error = error;

    public static Result<T> Ok(T value) => new(value, true, "");

    public static Result<T> Fail(string error) => new(default, false, error);
}
