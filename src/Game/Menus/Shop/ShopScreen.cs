using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using Mirevale.Menus.Main;
using Mirevale.Menus.Preview;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Online;
using Mirevale.Services;
using Mirevale.Services.Pacing;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>Where the player tries on, buys and equips what he takes into the levels.</summary>
public partial class ShopScreen : UIContainer<ShopScreenData>
{
    public MButton CloseButton;
    public SceneObject GroupsRoot;
    public Template GroupButtonTemplate;

    /// <summary>The part of the window in which the figure is seen.</summary>
    public UiRect Stage;

    /// <summary>Over the figure.</summary>
    public InkedText Title;

    /// <summary>Played in the menu: a level keeps its own.</summary>
    public PlaceMusic Music;

    readonly List<ShopGroupButton> _groupButtons = [];
    StickPreview _stickPreview;
    Routine? _preparation;

    public MReactiveProperty<ProductType> SelectedGroup { get; } = new(ProductType.Weapon);

    /// <summary>The id of the product that was pressed last; empty if there is none.</summary>
    public MReactiveProperty<string> SelectedProduct { get; } = new("");

    static DataContainerController_Game Saved => Game.DataController;

    ShopGroupController Group => Saved.GetShopData(SelectedGroup.Value)!;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        foreach (ShopGroupInfo info in Game.contentManager.ShopGroupInfos.OrderBy(static info => info.Type))
            _groupButtons.Add(MakeGroupButton(info));
        SwapItemsButton.OnClickEvent += OnButtonClick_SwapItems;
        foreach (BuyProductMButton button in BuyButtons)
            button.OnClickEvent += () => OnBuyButtonClick(button.Price!).Forget();
        ProductScrollPanel.Init();
        ProductScrollPanel.OnProductChanged += ProductScrollPanel_OnProductChanged;
        InitOutfits();
        SelectedGroup.OnChanged += OnGroupChanged;
        SelectedProduct.OnChanged += OnSelectedProductChanged;
    }

    public override void OnShow()
    {
        Saved.TryUnlockProductsWithRequirements();
        _stickPreview = StickPreviewManager.Inst.Create("shop");
        _stickPreview.ScreenArea = Stage;
        _stickPreview.Enable(true);
        ShowSurroundings(false);
        Music.Object.Active = Game.IsMenu;
        SkinTabs.Select(CustomSkinsPanel.SelectedSkin == null ? SkinTabType.Default : SkinTabType.Custom);
        SelectedGroup.SetValueForceNotify(SelectedGroup.Value);
        TellTutorial("ShopOpen");
        Game.Analytics.SetScreen(GameScreenType.Shop);
        AudioListenerManager.Inst.PushFollowTarget(_stickPreview.CameraFit!.Object);
    }

    public override void OnHide()
    {
        BodyParts.Set(BodyPartType.None);
        _stickPreview.Enable(false);
        _stickPreview.Object.Destroy();
        AudioListenerManager.Inst.PopFollowTarget();
        ShowSurroundings(true);
        Music.Object.Active = false;
        if (!Game.IsMenu)   // which tells of itself
            Game.Analytics.SetScreen(GameScreenType.Game);
        Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd();
        TellTutorial("ShopClose");
        Network.ApiClient?.SyncProfileFromDataToLocalAndRemote();   // another look of the same weapon, too
    }

    /// <summary>What lies behind makes room, and comes back.</summary>
    static void ShowSurroundings(bool show)
    {
        if (MainMenuCanvas.inst is { } menu)
            menu.Show(show);
        else if (GameSystem.inst.Exists())
            GameUI.Inst.ShowBeforeGame(show);
    }

    static void TellTutorial(string what)
    {
        if (GameSystem.IsTutorial)
            EventManager.instance.TriggerEvent(new TutorialEvent(what));
    }

    ShopGroupButton MakeGroupButton(ShopGroupInfo info)
    {
        var button = GroupButtonTemplate.Create<ShopGroupButton>(GroupsRoot);
        button.Object.Name = $"{info.Type}";
        button.Init(info);
        button.OnSelectableElementClick += _ =>
        {
            UIMisc.Instance.PlaySwitchSound();
            SelectedGroup.Value = info.Type;
        };
        return button;
    }

    void DrawGroupButtons()
    {
        foreach (ShopGroupButton button in _groupButtons)
            button.Draw();
    }

    void OnGroupChanged(ProductType previous, ProductType next)
    {
        DrawEquiped();
        foreach (ShopGroupButton button in _groupButtons)
            button.EnableHighlight(button.Info.Type == next);
        MakeProductButtons();
        DrawOutfitTab();
        SwapItemsButton.EnableRootGO(Group.SelectedProducts.Count > 1);
        SelectedProduct.SetValueForceNotify(Group.SelectedProducts.FirstOrDefault(""));
        DrawAllowedContent();
        _preparation?.Stop();
        _preparation = Run(PrepareTemplates());
    }
}
