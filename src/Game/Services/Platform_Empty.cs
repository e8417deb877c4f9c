namespace Mirevale.Services;

/// <summary>A system without a store: players go to the maker's site.</summary>
public class Platform_Empty : BasePlatform
{
    public string MakerURL;

    public override string AppURL => MakerURL;
}
