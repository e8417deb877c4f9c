namespace Mirevale.Online.Api;

/// <summary>The response to an API call. <see cref="ResponseSuccess"/> only means that the server has responded. <see cref="Value"/> says whether the request itself succeeded.</summary>
public readonly struct Response<T>(T? value, bool success, string? error, ResponseErrorType errorType)
{
    public readonly bool ResponseSuccess = success;
    public readonly T? Value = value;

    /// <summary>The error message. Empty after a success, and null if the server has rejected the session.</summary>
    public readonly string? Error = error;

    public readonly ResponseErrorType ErrorType = errorType;

    public bool IsUnauthorized => !ResponseSuccess && Error == null;

    public static Response<T> Ok(T? value) => new(value, true, "", ResponseErrorType.Unknown);

    public static Response<T> Fail(string error, ResponseErrorType errorType = ResponseErrorType.Unknown) => new(default, false, error, errorType);

    /// <summary>Casts the value to a base class.</summary>
    public Response<TOut> Convert<TOut>() => new((TOut?)(object?)Value, ResponseSuccess, Error, ErrorType);
}
