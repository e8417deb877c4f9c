namespace Tolvar.Shared;

public class PlayerMetadataModel
{
    /// <summary>The code with which this player joined.</summary>
    public string? FromReferrerCode;

    /// <summary>The code that this player gives to others.</summary>
    public string? MyReferrerCode;
}
