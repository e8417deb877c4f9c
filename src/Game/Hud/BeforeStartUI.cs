using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Menus.Shop;
using Mirevale.Ui.Screens.Animators;

namespace Mirevale.Hud;

/// <summary>What is offered while the player waits for his start.</summary>
public class BeforeStartUI : UIContainer<BeforeStartScreenData>
{
    /// <summary>Real seconds from one look at what is new to the next.</summary>
    const double NotificationsPause = 0.5;

    public MButton ShopMenuButton;
    public UINotificationDrawer ShopNotification;

    double _lastUpdateTime;

    public override void Init() => ShopMenuButton.OnClickEvent += OpenShop;

    public override void OnShow()
    {
        ShopMenuButton.EnableRootGO(Data.ShowButtons && ScreenManager.Has<ShopScreenData>());
        UpdateNotifications();
    }

    public override void OnHide()
    {
    }

    public void UpdateNotifications()
    {
        _lastUpdateTime = Clock.RealNow;
        int count = EconomyManager.Inst.NewProductsCountInShop;
        ShopNotification.Draw(count > 0, $"{count}");
    }

    protected override void OnFrame()
    {
        if (ShopMenuButton.Object.ActiveInScene && Clock.RealNow > _lastUpdateTime + NotificationsPause)
            UpdateNotifications();
    }

    void OpenShop()
    {
        Game.Analytics.LogEvent("UI_Click_Shop_InGame");
        ScreenManager.inst.Create(new ShopScreenData())!.State.OnChanged += OnShopStateChanged;
    }

    void OnShopStateChanged(UIContainerState previous, UIContainerState state)
    {
        if (state == UIContainerState.Closing && this.Exists())
            UseNewEquipment();
    }

    static void UseNewEquipment()
    {
        GameplayUI.inst.RagdollControls.SetStunts(GameSystem.inst.GetEquipedStunts());
        LevelController.instance.CurrentStage.Value?.OnShopClosed();
        SPlayer.instance.UpdatePreview();
    }

    internal static SceneObject Build()
    {
        var screen = new BeforeStartUI { Root = UiRect.Fill(), ContainerAnimator = new UIContainerAnimatorWindowInstant(), ShopNotification = Make.Badge() };
        screen.ShopMenuButton = Make.IconButton("shop", 76).With(screen.ShopNotification);
        return new("before start")
        {
            UiRect.Fill(), screen, screen.ContainerAnimator,
            new SceneObject("root", active: false) { screen.Root, Make.Corner(Spot.Left, screen.ShopMenuButton) },
        };
    }
}
