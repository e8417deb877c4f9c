using Mirevale.Data.Saving;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Hud;
using Mirevale.Hud.Tutorial;
using Mirevale.Menus.Main;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Services.Analytics;
using Mirevale.Services.Pacing;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>Where the player tries on, buys and equips what he takes into the levels. It holds his choice; all that follows from that is drawn by <see cref="Draw"/>.</summary>
public partial class ShopScreen : UIContainer<ShopScreenData>
{
    public MButton CloseButton;
    public SceneObject GroupsRoot;
    public Template GroupButtonTemplate;
    public ShopFigure Figure;
    public ShopCounter Counter;

    /// <summary>Over the figure.</summary>
    public OutlinedText Title;
    public Label ProductName, RarityText;

    /// <summary>Played in the menu: a level keeps its own.</summary>
    public LocationMusic Music;

    readonly List<ShopGroupButton> _groupButtons = [];

    public MReactiveProperty<ProductType> SelectedGroup { get; } = new(ProductType.Weapon);

    /// <summary>The id of the product that was pressed last; empty if there is none.</summary>
    public MReactiveProperty<string> SelectedProduct { get; } = new("");

    static DataContainerController_Game DataController => Game.DataController;

    /// <summary>Nobody buys an outfit that he makes himself.</summary>
    ProductInfo? OfferedProduct => IsCustomSkinMode ? null : GetCurrentProduct();

    ShopGroupController Group => DataController.GetShopData(SelectedGroup.Value)!;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        foreach (ShopGroupInfo info in Game.contentManager.ShopGroupInfos.OrderBy(static info => info.Type))
            _groupButtons.Add(MakeGroupButton(info));
        SwapItemsButton.OnClickEvent += OnButtonClick_SwapItems;
        Counter.OnPaid += ShowBought;
        this.Observe(EconomyManager.Inst.OnCurrencyChanged, OnCurrencyChanged);
        this.Observe(InternetChecker.Inst.IsConnected, (_, _) => DrawPrices());   // coins lie on the server
        ProductScrollPanel.Init();
        ProductScrollPanel.OnProductChanged += ProductScrollPanel_OnProductChanged;
        InitOutfits();
        SelectedGroup.OnChanged += OnGroupChanged;
        SelectedProduct.OnChanged += OnSelectedProductChanged;
    }

    public override void OnShow()
    {
        DataController.TryUnlockProductsWithRequirements();
        Figure.Enter();
        ShowSurroundings(false);
        Music.Object.Active = Game.IsMenu;
        SkinTabs.Select(CustomSkinsPanel.SelectedSkin == null ? SkinTabType.Default : SkinTabType.Custom);
        SelectedGroup.SetValueForceNotify(SelectedGroup.Value);
        EventManager.instance.TriggerEvent(new TutorialEvent("ShopOpen"));
        Game.Analytics.SetScreen(GameScreenType.Shop);
    }

    public override void OnHide()
    {
        BodyParts.Set(BodyPartType.None);
        Figure.Leave();
        ShowSurroundings(true);
        Music.Object.Active = false;
        if (Game.IsMenu)
            TimedTaskManager.instance.RunAction(Assets.ReleaseUnused, 1f);   // what he has tried on, once the menu stands still
        else
            Game.Analytics.SetScreen(GameScreenType.Game);   // the menu tells of itself
        Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd();
        EventManager.instance.TriggerEvent(new TutorialEvent("ShopClose"));
        Network.ApiClient?.SyncProfileFromDataToLocalAndRemote();   // another look of the same weapon, too
    }

    /// <summary>Once it is closed there is no figure any more.</summary>
    void Draw()
    {
        if (!IsOpen)
            return;
        ProductInfo? product = OfferedProduct;
        foreach (ShopGroupButton button in _groupButtons)
            button.Draw();
        UpdateSelection();
        UpdateCustomSkinSection();
        UpdateProductName();
        DrawAllowedContent();
        Counter.UpdateBuyButtons(product);
        if (IsCustomSkinMode)
            Figure.PreviewOutfit();
        else
            Figure.PreviewProduct(product);
        Music.IsBusy = product != null && EconomyManager.IsLocked(product);
    }

    void UpdateProductName()
    {
        ProductInfo? product = GetCurrentProduct();
        Title.Text.Text = IsDressing ? BodyPartTitle : MFormat.Localize("Shop.Title");
        (ProductName.Text, RarityText.Text) = product switch
        {
            null => ("", ""),
            { ProductId: CustomSkinProduct } => (CustomSkinName, ""),
            GadgetInfo { Type: GadgetType.None } or WeaponInfo { Type: WeaponType.None } => (MFormat.ProductName(product, new()), ""),
            _ => (MFormat.ProductName(product, new()), MFormat.Localize($"rarity.{product.Rarity}") + WhereToUse(product)),
        };
        RarityText.Object.Active = RarityText.Text != "";
        if (Game.contentManager.RarityInfos.Find(info => info.Rarity == product?.Rarity) is { } rarity)
            RarityText.Color = Color.Lerp(rarity.Color, Color.White, 0.4f);
    }

    /// <summary>Said of what isn't for every level. Of a weapon also why one would want it.</summary>
    static string WhereToUse(ProductInfo product) => product switch
    {
        WeaponInfo weapon => $" · {MFormat.Localize("Shop.WhereToShoot", MissingStars("Shootout"))}\n{MFormat.Localize($"weapon.reason.{weapon.Type}")}",
        VehicleInfo => " · " + MFormat.Localize("Shop.WhereToRide", MissingStars("Wheels")),
        _ => "",
    };

    [GeneratedTextKeys("weapon.reason.")]
    static IEnumerable<string> Weapons => Enum.GetNames<WeaponType>().Except([nameof(WeaponType.Any), nameof(WeaponType.None)]);

    /// <summary>Follows the name of a play mode that is still locked, such as " 6/15 ★". Otherwise empty.</summary>
    static string MissingStars(string playMode) =>
        Assets.Get<PlayModeInfo>("Content/PlayModes/" + playMode)!.CheckRequirement() is { Success: false, Message: var stars } ? " " + stars : "";

    /// <summary>What lies behind makes room, and comes back.</summary>
    void ShowSurroundings(bool show)
    {
        ScreenManager.inst.SetOthersVisible(this, show);
        if (MainMenuCanvas.inst is { } menu)
            menu.Show(show);
        else if (GameSystem.inst.Exists())
            GameUI.Inst.ShowBeforeGame(show);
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

    void OnGroupChanged(ProductType previous, ProductType next)
    {
        foreach (ShopGroupButton button in _groupButtons)
            button.EnableHighlight(button.Info.Type == next);
        MakeProductButtons();
        ProductsRoot.GetInParents<ScrollView>()!.Position = Anchor.TopLeft;
        DrawOutfitTab();
        SelectedProduct.SetValueForceNotify(Group.SelectedProducts.FirstOrDefault(""));
    }
}
