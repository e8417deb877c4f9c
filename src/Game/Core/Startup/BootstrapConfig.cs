namespace Mirevale.Core.Startup;

public class BootstrapConfig : DataAsset
{
    public string GameConfigId;   // used unless the game runs in developer mode

    public static string ChooseId() => Game.isEditor ? "dev" : Assets.Get<BootstrapConfig>("BootstrapConfig")?.GameConfigId ?? "prod";
}
