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

/// <summary>Lets the player try on, buy and equip products. Stores only the selection, and <see cref="Draw"/> updates everything that depends on it.</summary>
public partial class ShopScreen : UIContainer<ShopScreenData>
{
    public MButton CloseButton;
    public SceneObject GroupsRoot;
    public Template GroupButtonTemplate;
    public ShopFigure Figure;
    public ShopCheckout Checkout;
    public OutlinedText Title;   // above the figure
    public Label ProductName, RarityText;
    public ScreenMusic Music;   // only in the menu, because levels have their own music

    readonly List<ShopGroupButton> _groupButtons = [];

    public MReactiveProperty<ProductType> SelectedGroup { get; } = new(ProductType.Weapon);

    /// <summary>The ID of the product on the selected card, or an empty string.</summary>
    public MReactiveProperty<string> SelectedProduct { get; } = new("");

    static DataContainerController_Game DataController => Game.DataController;

    /// <summary>The selected product, or null for the player's own outfits, which aren't for sale.</summary>
    ProductInfo? OfferedProduct => IsCustomSkinMode ? null : GetCurrentProduct();

    ShopGroupController Group => DataController.GetShopData(SelectedGroup.Value)!;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        foreach (ShopGroupInfo info in Game.contentManager.ShopGroupInfos.OrderBy(static info => info.Type))
            _groupButtons.Add(CreateGroupButton(info));
        SwapItemsButton.OnClickEvent += OnButtonClick_SwapItems;
        Checkout.OnPaid += ShowPurchase;
        this.Observe(EconomyManager.Inst.OnCurrencyChanged, OnCurrencyChanged);
        this.Observe(InternetChecker.Inst.IsConnected, (_, _) => DrawPrices());   // coins can only be spent online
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
            TimedTaskManager.instance.RunAction(Assets.ReleaseUnused, 1f);   // frees the outfits the player has tried on, once the menu has finished opening
        else
            Game.Analytics.SetScreen(GameScreenType.Game);   // the menu reports its own screen
        Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd();
        EventManager.instance.TriggerEvent(new TutorialEvent("ShopClose"));
        Network.ApiClient?.SyncProfileFromDataToLocalAndRemote();   // also covers changes to a weapon's variant
    }

    /// <summary>Updates everything that depends on the selection, unless the shop is closed and the figure is gone.</summary>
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
        Checkout.UpdateBuyButtons(product);
        if (IsCustomSkinMode)
            Figure.PreviewOutfit();
        else
            Figure.PreviewProduct(product);
        Music.IsIntense = product != null && EconomyManager.IsLocked(product);
    }

    void UpdateProductName()
    {
        ProductInfo? product = GetCurrentProduct();
        Title.Text.Text = IsEditingBodyPart ? BodyPartTitle : MFormat.Localize("Shop.Title");
        (ProductName.Text, RarityText.Text) = product switch
        {
            null => ("", ""),
            { ProductId: CustomSkinProduct } => (CustomSkinName, ""),
            GadgetInfo { Type: GadgetType.None } or WeaponInfo { Type: WeaponType.None } => (MFormat.ProductName(product, new()), ""),
            _ => (MFormat.ProductName(product, new()), MFormat.Localize($"rarity.{product.Rarity}") + GetUsageText(product)),
        };
        RarityText.Object.Active = RarityText.Text != "";
        if (Game.contentManager.RarityInfos.Find(info => info.Rarity == product?.Rarity) is { } rarity)
            RarityText.Color = Color.Lerp(rarity.Color, Color.White, 0.4f);
    }

    /// <summary>Returns where a product is useful and, for weapons and gadgets, a reason to buy it. Weapons the player owns only keep the reason, because their other designs take up the space.</summary>
    static string GetUsageText(ProductInfo product) => product switch
    {
        WeaponInfo weapon => (EconomyManager.IsLocked(weapon) ? " · " + MFormat.Localize("Shop.WhereToShoot", GetMissingStarsText("Shootout")) : "") + "\n" + MFormat.Localize($"weapon.reason.{weapon.Type}"),
        GadgetInfo gadget => $" · {MFormat.Localize("Shop.WhereToUseGadgets")}\n{MFormat.Localize($"gadget.reason.{gadget.Type}")}",
        VehicleInfo => " · " + MFormat.Localize("Shop.WhereToRide", GetMissingStarsText("Wheels")),
        _ => "",
    };

    [GeneratedTextKeys("weapon.reason.")]
    static IEnumerable<string> Weapons => Enum.GetNames<WeaponType>().Except([nameof(WeaponType.Any), nameof(WeaponType.None)]);

    [GeneratedTextKeys("gadget.reason.")]
    static IEnumerable<string> Gadgets => Enum.GetNames<GadgetType>().Except([nameof(GadgetType.Any), nameof(GadgetType.None)]);

    /// <summary>Returns the player's stars out of those a play mode requires, e.g. " (6/15 ★)". Empty if it's unlocked.</summary>
    static string GetMissingStarsText(string playMode) =>
        Assets.Get<PlayModeInfo>("Content/PlayModes/" + playMode)!.CheckRequirement() is { Success: false, Message: var stars } ? $" ({stars.Replace(" <", "\u00A0<")})" : "";   // keeps the number and its star on one line

    /// <summary>Shows or hides everything behind the shop.</summary>
    void ShowSurroundings(bool show)
    {
        ScreenManager.inst.SetOthersVisible(this, show);
        if (MainMenuCanvas.inst is { } menu)
            menu.Show(show);
        else if (GameSystem.inst.Exists())
            GameUI.Inst.ShowBeforeGame(show);
    }

    ShopGroupButton CreateGroupButton(ShopGroupInfo info)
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
        CreateProductButtons();
        ProductsRoot.GetInParents<ScrollView>()!.Position = Anchor.TopLeft;
        DrawOutfitTab();
        SelectedProduct.SetValueForceNotify(Group.SelectedProducts.FirstOrDefault(""));
    }
}
