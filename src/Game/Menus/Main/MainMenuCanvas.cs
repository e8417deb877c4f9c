using Korvo.Stats;
using Mirevale.Data.Saving;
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

/// <summary>The main menu, with the player's figure, the play button and buttons for everything else.</summary>
public class MainMenuCanvas : Component
{
    public static MainMenuCanvas? inst;   // null outside of the menu

    readonly List<MenuButton> _entries = [];
    readonly List<UIEffectAnimator> _shineAnimators = [];

    public SceneObject mainMenuRoot;
    public UiGroup mainMenuRootCanvasGroup;
    public MButton PlayButton;
    public PlayModeButton PlayModeButton;
    public LootboxWorldHolder LootboxesHolder;
    public StickPreview Figure;
    public MenuSocials MenuSocials;
    public SceneObject Capsule;   // holds the small icons on a shared background
    public AccountPanelController AccountPanelController;

    bool didInit;
    Vector2 _lastPointerPosition;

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
        mainMenuRoot.GetAllInChildren(_shineAnimators, includeInactive: true);
        Figure.Enable(true);
        this.Observe(Game.DataController.EquipedSkin, (_, _) => DrawStick());
        this.Observe(Game.Localization.OnLanguageChanged, Draw);
        this.Observe(Network.ApiClient.IsLoggedIn, (_, _) => Draw());   // the player's role may have changed
        this.Observe(Game.DataController.OnReadyGoalsChanged, Draw);
        this.Observe(InboxManager.Inst.InboxNotificationNumber, (_, _) => Draw());
        this.Observe(NewsManager.Inst.OnNewsChanged, Draw);
        Draw();
    }

    /// <summary>Shows the menu, or hides it while another screen takes its place.</summary>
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

    /// <summary>Updates all badges and buttons. Call this whenever something they show has changed.</summary>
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

    /// <summary>Shows the figure with the player's current outfit, weapon and gadget.</summary>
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
        if (_lastPointerPosition != Input.Pointer.Position || LootboxesHolder.HasHoppingLootbox)
            DelayShine();
        _lastPointerPosition = Input.Pointer.Position;
    }

    /// <summary>Postpones the next shine effect, because it should only play while nothing else on the menu is moving.</summary>
    void DelayShine()
    {
        foreach (UIEffectAnimator shine in _shineAnimators)
            if (shine.UIEffect.Position is 0 or 1)
                shine.SetStartDelay(shine.Delay);
    }

    /// <summary>Continues the selected play mode. Once the player has beaten all its levels, suggests any new modes first.</summary>
    public void Play()
    {
        PlayModeManager modes = PlayModeManager.Inst;
        if (modes.HasWonAllLevels && modes.HasNewPlayMode())
            PlayModeButton.OpenPlayModes();
        else
            EnterCurrentPlayModeUI(showPlayModesOnClose: modes.HasWonAllLevels).Forget();
    }

    /// <summary>Opens the selected play mode. Completes once its screen is visible.</summary>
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
