using Mirevale.Gameplay;
using Mirevale.Progression.Campaign;

namespace Mirevale.Hud.EndScreens;

/// <summary>Tells the player they have lost, then returns to the campaign map, where they lose a heart.</summary>
public class LoseScreen_Campaign : LoseScreen
{
    const float MapDelay = 1;   // seconds, real time

    public override void OnShow()
    {
        base.OnShow();
        GameSystem.inst.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        ReturnToMap().Forget();
    }

    async Task ReturnToMap()
    {
        if (await CampaignMapReturn.ShowMap(this, MapDelay))
            CampaignManager.inst.LoseLevel();
    }

    [Template("Prefabs/UI/EndScreens/LoseScreen_Campaign")]
    static SceneObject BuildScreen()
    {
        var screen = new LoseScreen_Campaign { LoseAudio = AudioInfoSO.Get("Lose") };
        return HudParts.CreateDialog(screen, "dazed", screen.LoseText = UiKit.Title());
    }
}
