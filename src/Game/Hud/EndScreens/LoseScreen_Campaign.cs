using Mirevale.Gameplay;
using Mirevale.Progression.Campaign;

namespace Mirevale.Hud.EndScreens;

/// <summary>Tells that the level is lost; then the map takes a heart for it.</summary>
public class LoseScreen_Campaign : LoseScreen
{
    const float Sorrow = 1;

    public override void OnShow()
    {
        base.OnShow();
        GameSystem.inst.EndGameplay(GameResult.Lose, new() { GameEndScreenIsShown = true });
        GoOn().Forget();
    }

    async Task GoOn()
    {
        if (await CampaignLevelEnd.ShowMap(this, Sorrow))
            CampaignManager.inst.LoseLevel();
    }

    [Template("Prefabs/UI/EndScreens/LoseScreen_Campaign")]
    static SceneObject Screen()
    {
        var screen = new LoseScreen_Campaign { LoseAudio = AudioInfoSO.Named("Lose") };
        return HudParts.Dialog(screen, "dazed", screen.LoseText = Make.Title());
    }
}
