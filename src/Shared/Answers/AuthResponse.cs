using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>The result of signing in: a token for later calls, or the reason for the refusal.</summary>
public class AuthResponse : ApiResponseBase
{
    public string? Token;
    public DateTime ExpiresAtUtc;
    public string? Message;

    [JsonIgnore]
    public bool Success => !string.IsNullOrEmpty(Token);
}

/// <summary>A sign-in response with outcomes specific to one sign-in method.</summary>
public class AuthResponse<T>(T type) : AuthResponse where T : struct, Enum
{
    public T Type = type;
}
