namespace Mirevale.Data.Saving;

public class PackGameDataArgs
{
    /// <summary>The player's own maps come along.</summary>
    public bool WriteMaps;
}
