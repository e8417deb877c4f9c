namespace Tolvar.Shared;

/// <summary>Requests a token.</summary>
public abstract class AuthRequest : ApiRequestBase
{
    /// <summary>One of <see cref="AuthProviders"/>.</summary>
    public abstract string ProviderId { get; }

    public string? Language;
    public string? GuestToken;
    public string? DeviceId;

    /// <summary>One of <see cref="Platforms"/>.</summary>
    public string? Platform;
}
