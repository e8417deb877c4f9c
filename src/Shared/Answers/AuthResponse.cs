using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>What comes of signing in: a token for later calls, or the reason why there is none.</summary>
public class AuthResponse : ApiResponseBase
{
    public string? Token;
    public DateTime ExpiresAtUtc;
    public string? Message;

    [JsonIgnore]
    public bool Success => !string.IsNullOrEmpty(Token);
}

/// <summary>With the outcomes of one way of signing in.</summary>
public class AuthResponse<T>(T type) : AuthResponse where T : struct, Enum
{
    public T Type = type;
}
