using Mirevale.Effects.UiParticles;
using Mirevale.Menus.Roulettes;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;

namespace Mirevale.Hud.EndScreens;

/// <summary>Celebrates the win for a moment, then returns to the campaign map.</summary>
public class WinScreen_Campaign : WinScreen
{
    const float MapDelay = 1;   // seconds, real time

    public Label WinText;
    public List<UIParticleSystem> RewardParticles = [];

    public override void OnShow()
    {
        base.OnShow();
        OverlayUI.inst.EnableActionStrips(false);
        OverlayUI.inst.EnableFullblack(false);
        bool isLast = CampaignManager.inst.FindCampaignByScene(Game.CurrentSceneName, out _, out CampaignNodeInfo? node) && node.ChildNodes.Count == 0;
        WinText.Text = MFormat.Localize(isLast ? "Campaign.ToBeContinued" : "title.win");
        if (!isLast)
            RewardParticles.Burst();
        CampaignMapReturn.ShowMap(this, MapDelay).Forget();
    }

    [Template("Prefabs/UI/EndScreens/WinScreen_Campaign")]
    static SceneObject BuildScreen()
    {
        var screen = new WinScreen_Campaign { WinAudio = AudioInfoSO.Get("Win"), RewardParticles = ConfettiEmitters.Build(speed: 1000) };
        SceneObject dialog = HudParts.CreateDialog(screen, "joy", screen.WinText = UiKit.Title());
        screen.Root.Object.Add(screen.RewardParticles.InGroup()).SiblingIndex = 1;   // behind the panel
        return dialog;
    }
}
