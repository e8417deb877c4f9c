namespace Mirevale.Core.Startup;

public class BootstrapConfig : DataAsset
{
    public const string ResourcesPath = "BootstrapConfig";

    /// <summary>The game configuration to play with.</summary>
    public string GameConfigId;
}
