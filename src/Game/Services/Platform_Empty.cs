namespace Mirevale.Services;

/// <summary>A platform without an app store, so players are sent to the developer's website.</summary>
public class Platform_Empty : BasePlatform
{
    public string MakerURL;

    public override string AppURL => MakerURL;
}
