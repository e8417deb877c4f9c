namespace Mirevale.Unused;

public static class StickLimb
{
    public const string None = "none";   // the ID for no limb
}
