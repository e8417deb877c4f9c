namespace Tolvar.Shared;

/// <summary>Asks who the token belongs to.</summary>
public class AccountLoginRequest : ApiRequestBase
{
    public string? Language;
    public string? GuestToken;
    public string? DeviceId;
    public string? Platform;

    /// <summary>Hours ahead of UTC.</summary>
    public float TimeZoneOffset;
}

public class AccountLoginResponse(AccountLoginResponse.Outcome type) : ApiResponseEnum<AccountLoginResponse.Outcome>(type)
{
    public PlayerModel? Player;
    public List<MapDto>? Maps;

    public enum Outcome { UnknownError = -1, Success = 0 }
}
