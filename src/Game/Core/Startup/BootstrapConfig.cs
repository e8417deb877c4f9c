namespace Mirevale.Core.Startup;

public class BootstrapConfig : DataAsset
{
    /// <summary>The game configuration to play with.</summary>
    public string GameConfigId;

    public static string ChooseId() => Game.isEditor ? "dev" : Assets.Get<BootstrapConfig>("BootstrapConfig")?.GameConfigId ?? "prod";
}
