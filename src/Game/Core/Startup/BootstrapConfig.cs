namespace Mirevale.Core.Startup;

public class BootstrapConfig : DataAsset
{
    public string GameConfigId;   // the game configuration for players

    public static string ChooseId() => Game.isEditor ? "dev" : Assets.Get<BootstrapConfig>("BootstrapConfig")?.GameConfigId ?? "prod";
}
