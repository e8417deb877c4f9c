using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Stages;
using Mirevale.Menus.Props;
using Mirevale.Menus.Shop;
using Mirevale.Ui.Layout;
using Mirevale.Ui.Screens.Animators;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Hud;

/// <summary>The buttons for opening the shop and placing props, shown before a level starts.</summary>
public class BeforeStartUI : UIContainer<BeforeStartScreenData>
{
    const double NotificationUpdateInterval = 0.5;   // seconds, real time

    public MButton PropsModeButton;
    public MButton ShopMenuButton;
    public PropsModeController PropsModeController;
    public MButton ExitPropsModeButton;
    public UINotificationDrawer ShopNotification;
    public UINotificationDrawer PropsNotification;

    double _lastUpdateTime;

    public override void Init()
    {
        PropsModeButton.OnClickEvent += OpenPropsMode;
        ExitPropsModeButton.OnClickEvent += () => EnablePropsMode(false);
        ShopMenuButton.OnClickEvent += OpenShop;
    }

    public override void OnShow()
    {
        PropsModeButton.EnableRootGO(Data.ShowButtons && GameSystem.Rules.AllowsProps);
        ShopMenuButton.EnableRootGO(Data.ShowButtons);
        UpdateNotifications();
    }

    public override void OnHide()
    {
    }

    public void UpdateNotifications()
    {
        _lastUpdateTime = Clock.RealNow;
        DrawBadge(ShopNotification, EconomyManager.Inst.NewProductsCountInShop);
        DrawBadge(PropsNotification, EconomyManager.Inst.NewProductsCount([ProductType.Prop]));
    }

    public void EnablePropsMode(bool enable) => PropsModeController.Enable(enable);

    protected override void OnFrame()
    {
        if (IsShown && Clock.RealNow > _lastUpdateTime + NotificationUpdateInterval)
            UpdateNotifications();
    }

    static void DrawBadge(UINotificationDrawer badge, int count) => badge.Draw(count > 0, $"{count}");

    void OpenPropsMode()
    {
        Game.Analytics.LogEvent("UI_Click_Props_InGame");
        if (LevelController.instance.propSystem.SpawnpointsCount > 0)
            EnablePropsMode(true);
        else
            UINotificationManager.inst.Create(MFormat.Localize("message.no_spawnpoints"), Color.White, "Default");
    }

    void OpenShop()
    {
        Game.Analytics.LogEvent("UI_Click_Shop_InGame");
        MReactiveProperty<UIContainerState> shopState = ScreenManager.inst.Create(new ShopScreenData())!.State;
        shopState.OnChanged += OnStateChanged;

        void OnStateChanged(UIContainerState previous, UIContainerState state)
        {
            if (state != UIContainerState.Closing)
                return;
            shopState.OnChanged -= OnStateChanged;   // otherwise, the shop would keep this level in memory
            if (this.Exists())
                UseNewEquipment();
        }
    }

    static void UseNewEquipment()
    {
        GameplayUI.inst.RagdollControls.SetStunts(GameSystem.inst.GetEquipedStunts());
        LevelController.instance.CurrentStage.Value?.OnShopClosed();
        SPlayer.instance.UpdatePreview();
    }

    internal static SceneObject Build()
    {
        var screen = new BeforeStartUI
        {
            Root = UiRect.Fill(), ContainerAnimator = new UIContainerAnimatorWindowInstant(), ShopNotification = UiKit.Badge(), PropsNotification = UiKit.Badge(),
            PropsModeController = new() { PlacePropSound = AudioInfoSO.Get("PropPlaced") },
            ExitPropsModeButton = UiKit.Button("PropsMode.Done", icon: "check").WithKey(InputAction.Back),
        };
        screen.PropsModeButton = UiKit.IconButton("props", HudTemplates.ButtonSize).With(screen.PropsNotification);
        screen.ShopMenuButton = UiKit.IconButton("shop", HudTemplates.ButtonSize).With(screen.ShopNotification);
        screen.PropsModeController.Root = new("root", active: false) { UiRect.Fill(), UiKit.Corner(Anchor.Bottom, HudParts.CreateHint("PropsMode.Hint")), UiKit.Corner(Anchor.BottomRight, screen.ExitPropsModeButton) };
        return new("before start")
        {
            UiRect.Fill(),
            new SceneObject("offers")
            {
                screen, screen.ContainerAnimator,
                new SceneObject("root", active: false)
                {
                    screen.Root,
                    new SceneObject("buttons")
                    {
                        UiRect.Fill(), new PortraitRect(UiRect.Fill(new Insets(0, StageButtons.LargeSize, 0, 0))),   // in portrait, above the hints for the start button
                        UiKit.Corner(Anchor.BottomLeft, screen.ShopMenuButton, screen.PropsModeButton).Tagged("Offers"),
                    },
                },
            },
            new SceneObject("props mode") { screen.PropsModeController, screen.PropsModeController.Root },
        };
    }
}
