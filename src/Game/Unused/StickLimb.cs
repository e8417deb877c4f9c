namespace Mirevale.Unused;

public static class StickLimb
{
    /// <summary>Stands for no limb.</summary>
    public const string None = "none";
}
