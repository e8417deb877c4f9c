namespace Tolvar.Shared;

/// <summary>An account on another platform, linked to a player.</summary>
public class ExternalAccountDto
{
    public int PlayerId;

    /// <summary>One of <see cref="ExternalAccountPlatform"/>.</summary>
    public string? Platform;
    public string? ExternalId;
    public string? Username;
}
