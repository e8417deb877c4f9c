using Korvo.Stats;
using Mirevale.Data.Saving;
using Mirevale.DevTools;
using Mirevale.Economy.Inbox;
using Mirevale.Economy.News;
using Mirevale.Economy.Products;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Levels;
using Mirevale.Menus.Main.Lootboxes;
using Mirevale.Menus.PlayModes;
using Mirevale.Menus.Preview;
using Mirevale.Menus.Socials;
using Mirevale.Online;
using Mirevale.Online.Profiles;
using Mirevale.Online.SignIn;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Analytics;
using Mirevale.Workshop.Browser;

namespace Mirevale.Menus.Main;

/// <summary>The main menu: the player's figure, the way into play, and a button for whatever else the game has.</summary>
public class MainMenuCanvas : Component
{
    /// <summary>That of the loaded menu; null elsewhere.</summary>
    public static MainMenuCanvas? inst;

    readonly List<MenuButton> _entries = [];
    readonly List<UIEffectAnimator> _shines = [];

    /// <summary>All that is seen of the menu.</summary>
    public SceneObject mainMenuRoot;
    public UiGroup mainMenuRootCanvasGroup;
    public MButton PlayButton;
    public PlayModeButton PlayModeButton;
    public LootboxWorldHolder LootboxesHolder;
    public StickPreview Figure;
    public MenuSocials MenuSocials;

    /// <summary>The ground of the small icons.</summary>
    public SceneObject Capsule;

    public AccountPanelController AccountPanelController;

    bool didInit;
    Vector2 _pointer;

    public void Initialize()
    {
        if (didInit)
            return;
        didInit = true;
        inst = this;
        PlayButton.OnClickEvent += Play;
        AccountPanelController.Init(Network.ApiClient!.PlayerManager);
        MenuSocials.Init();
        PlayModeButton.Init();
        LootboxesHolder.Init();
        LootboxesHolder.Draw();
        mainMenuRoot.GetAllInChildren(_entries, includeInactive: true);
        mainMenuRoot.GetAllInChildren(_shines, includeInactive: true);
        Figure.Enable(true);
        this.Observe(Game.DataController.EquipedSkin, (_, _) => DrawStick());
        this.Observe(Game.Localization.OnLanguageChanged, Draw);
        this.Observe(Network.ApiClient.IsLoggedIn, (_, _) => Draw());   // he may have another role
        this.Observe(Game.DataController.OnReadyGoalsChanged, Draw);
        this.Observe(InboxManager.Inst.InboxNotificationNumber, (_, _) => Draw());
        this.Observe(NewsManager.Inst.OnNewsChanged, Draw);
        Draw();
    }

    /// <summary>For screens that take its place and give it back.</summary>
    public void Show(bool show)
    {
        (mainMenuRootCanvasGroup.Alpha, mainMenuRootCanvasGroup.BlocksPointer) = (show ? 1 : 0, show);
        Figure.Enable(show);
        if (!show)
            return;
        DrawStick();
        Draw();
        Game.Analytics.SetScreen(GameScreenType.Menu);
    }

    /// <summary>After anything changed that its badges and cards tell of.</summary>
    public void Draw()
    {
        DrawPlayModesButton();
        int wins = StatManager.Instance.GetBasic(EStat.LevelComplete).Value;
        foreach (MenuButton entry in _entries)
            entry.Draw(wins);
        MenuSocials.Object.Active = wins >= MenuSocials.MinWins;
        Capsule.Active = _entries.Exists(entry => entry.Object.Parent == Capsule && entry.Object.Active);
    }

    public void DrawPlayModesButton() => PlayModeButton.DrawRefresh();

    /// <summary>With what the player takes into the next level.</summary>
    public void DrawStick()
    {
        DataContainerController_Game saved = Game.DataController;
        WeaponInfo weapon = saved.GetEquipedWeapon();
        Figure.DrawSkin(saved.EquipedSkin.Value);
        Figure.DrawWeapon(weapon, saved.GetEquipedVariant(weapon.ProductId), playRunIdle: true);
        Figure.DrawGadget(saved.GetEquipedGadget());
    }

    public void Tick()
    {
        LootboxesHolder.Tick();
        if (_pointer != Input.Pointer.Position || LootboxesHolder.IsHopping)
            DelayShine();
        _pointer = Input.Pointer.Position;
    }

    /// <summary>Something else moves: the next light waits until all has rested.</summary>
    void DelayShine()
    {
        foreach (UIEffectAnimator shine in _shines)
            if (shine.UIEffect.Position is 0 or 1)
                shine.SetStartDelay(shine.Delay);
    }

    /// <summary>On in the chosen play mode. Once all is won there, the others come first, until the player has tried them.</summary>
    public void Play()
    {
        PlayModeManager modes = PlayModeManager.Inst;
        if (modes.HasWonAll && modes.HasNewPlayMode())
            PlayModeButton.OpenPlayModes();
        else
            EnterCurrentPlayModeUI(showPlayModesOnClose: modes.HasWonAll).Forget();
    }

    /// <summary>Opens what the chosen play mode plays, and ends when it is seen.</summary>
    public async Task EnterCurrentPlayModeUI(bool showPlayModesOnClose)
    {
        switch (PlayModeManager.Inst.GetCurrentSelectedPlayMode())
        {
            case { Type: PlayModeType.Default or PlayModeType.Fun } mode:
                ScreenManager.inst.Create(new LevelsPanelScreenData { Levels = mode.LevelsGroup!.levels, ShowPlayModesOnClose = showPlayModesOnClose });
                await After.FrameEnd;
                break;
            case { Type: PlayModeType.Campaign } mode:
                await CampaignManager.inst.ShowCampaign(mode.CampaignInfo!.Id);
                break;
            case { Type: PlayModeType.Online }:
                TryShowWorkshopScreen();
                await After.FrameEnd;
                break;
        }
    }

    public static void TryShowWorkshopScreen() => ScreenManager.inst.Create(new MapBrowserScreenData());

    [ConsoleAction(0)]
    public static void PullCloudSave() => Network.ApiClient!.TryPullCloudSave().Forget();

    [ConsoleAction(0)]
    public static void UsernameEnterScreen() => ScreenManager.inst.Create(new EnterUsernameScreenData());

    protected override void OnDestroyed()
    {
        if (inst == this)
            inst = null;
    }
}
