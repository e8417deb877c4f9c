using Mirevale.Core.Modes;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.LevelObjects.Items;
using Mirevale.Services.Analytics;

namespace Mirevale.Gameplay;

/// <summary>The game mode for playing levels, both built-in and player-made.</summary>
public class GM_Game : GameMode
{
    readonly EngineLogger _log = new("GM_Game");

    public GameUI gameUI;

    public override async Task Init()
    {
        await base.Init();
        Game.Inst.musicManager.MuteMusic(true);
        try
        {
            await StartLevel();
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            _log.Error($"FailedToLoadMap: {e}");
            MessageScreen.Warning(
                MFormat.Localize("Dialog.Error.Title"),
                $"{MFormat.Localize("FailedToLoadMap")}\nError: {RichText.Escape(e.Message)}",
                OnCloseEvent: () => Game.LoadMenu().Forget());
        }
    }

    public override void Tick() => gameUI.Tick();

    async Task StartLevel()
    {
        gameUI.Init();
        CameraFollow.inst!.ResetCamera();
        await Game.LaunchGameInCurrentSceneAsync();
        gameUI.InitInGame();
        GameSystem.inst.PreloadEndScreen();
        if (GameSystem.IsCampaign)
            await Game.Inst.campaignManager.PrepareMap();
        Game.Analytics.SetScreen(GameScreenType.Game);
        Game.Inst.adManager.BannerClear(true);
    }

    protected override async Task OnStop()
    {
        Scenes.First<MapItemController>()?.CollectFlyingItems();
        gameUI.DisposeOnGameEnd();
        gameUI.Show(false);
        _log.Info("GM_Game Stop!");
        await base.OnStop();
    }
}
