using Mirevale.Gameplay;

namespace Mirevale.Hud;

/// <summary>The UI in levels: the buttons shown before the start, and the HUD.</summary>
public class GameUI : Component
{
    public static GameUI Inst;

    public Canvas Canvas;
    public BeforeStartUI BeforeStart;
    public GameplayUI Gameplay;

    readonly EngineLogger _log = new("GameUI");

    public void Init()
    {
        Inst = this;
        Gameplay.Init();
    }

    public void Tick() => Gameplay.Tick();

    public void Show(bool show) => Canvas.Enabled = show;

    /// <summary>Called when the level has been set up.</summary>
    public void InitInGame()
    {
        Show(true);
        ShowBeforeStartUI(true);
        Gameplay.InitInGame();
    }

    public void DisposeOnGameEnd() => Gameplay.DisposeOnGameEnd();

    public void ShowBeforeStartUI(bool show)
    {
        _log.Debug($"ShowBeforeStartUI {show}");
        if (show)
            BeforeStart.Show(new BeforeStartScreenData { ShowButtons = GameSystem.Rules.CanChooseEquipment });
        else
            BeforeStart.Hide();
    }

    public void ShowBeforeGame(bool show)
    {
        ShowBeforeStartUI(show);
        Gameplay.Show(show);
    }
}
