namespace Tolvar.Shared;

/// <summary>Which parts of a player's data the server should send.</summary>
public class GetPlayerDataArgs
{
    public bool IncludeProfile;
    public bool IncludeProgress;
    public bool IncludeStats;
    public bool IncludeOwnedItems;
    public bool IncludeMetadata;
    public bool IncludeExternalAccounts;
    public bool IncludeReferralCodes;

    public static GetPlayerDataArgs None => new();

    public static GetPlayerDataArgs All => new()
    {
        IncludeProfile = true,
        IncludeProgress = true,
        IncludeStats = true,
        IncludeOwnedItems = true,
        IncludeMetadata = true,
        IncludeExternalAccounts = true,
        IncludeReferralCodes = true,
    };
}
