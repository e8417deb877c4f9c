namespace Mirevale.Online.Api;

/// <summary>Whether the backend has answered, and what. If it has done what was asked, the answer itself says.</summary>
public readonly struct Response<T>(T? value, bool success, string? error, ResponseErrorType errorType)
{
    public readonly bool ResponseSuccess = success;
    public readonly T? Value = value;

    /// <summary>Null if nothing came of the call because the server doesn't know the session.</summary>
    public readonly string? Error = error;

    public readonly ResponseErrorType ErrorType = errorType;

    public bool IsUnauthorized => !ResponseSuccess && Error == null;

    public static Response<T> Ok(T? value) => new(value, true, "", ResponseErrorType.Unknown);

    public static Response<T> Fail(string error, ResponseErrorType errorType = ResponseErrorType.Unknown) => new(default, false, error, errorType);

    /// <summary>The answer as another class, from which it derives.</summary>
    public Response<TOut> Convert<TOut>() => new((TOut?)(object?)Value, ResponseSuccess, Error, ErrorType);
}
