namespace Tolvar.Shared;

public class PlayerMetadataModel
{
    /// <summary>The referral code this player joined with.</summary>
    public string? FromReferrerCode;

    /// <summary>The referral code this player gives to others.</summary>
    public string? MyReferrerCode;
}
