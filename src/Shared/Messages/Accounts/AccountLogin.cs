namespace Tolvar.Shared;

/// <summary>Requests the data of the player identified by the token.</summary>
public class AccountLoginRequest : ApiRequestBase
{
    public string? Language;
    public string? GuestToken;
    public string? DeviceId;
    public string? Platform;

    public float TimeZoneOffset;   // hours ahead of UTC
}

public class AccountLoginResponse(AccountLoginResponse.Outcome type) : ApiResponseEnum<AccountLoginResponse.Outcome>(type)
{
    public PlayerModel? Player;
    public List<MapDto>? Maps;

    public enum Outcome { UnknownError = -1, Success = 0 }
}
