using Mirevale.Economy;
using Mirevale.Menus.Main;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Shop;

/// <summary>Lays out the screen, with the figure on the left and the products on the right, or below it in portrait windows.</summary>
public partial class ShopScreen
{
    const float StageWidth = 430, PortraitStageHeight = 470, FooterHeight = 144, PortraitFooterHeight = 204;
    const float ShelfOverhang = 40;   // pushes the shelf's rounded corners out of the window

    static readonly Vector2 CardSize = new(122, 124);

    [MenuEntry]
    static MenuEntry Entry() => new(MenuArea.Named, InputAction.Shop, "shop", Open)
    {
        GetBadgeText = static () => EconomyManager.Inst.NewProductsCountInShop > 0 ? "" : null,
    };

    static void Open()
    {
        Game.Analytics.LogEvent("UI_Click_Shop_InMenu");
        ScreenManager.inst.Create(new ShopScreenData());
    }

    [Screen(typeof(ShopScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new ShopScreen
        {
            DestroyOnHide = false,   // remembers the selection for next time
            CloseButton = UiKit.CloseButton(),
            GroupButtonTemplate = Assets.Get<Template>("Prefabs/UI/Shop/Group")!,
            ProductButtonTemplate = Assets.Get<Template>("Prefabs/UI/Shop/Product")!,
            GroupsRoot = new("groups") { new Row { Spacing = 12 }, new LayoutSize(height: 60) },
            ProductsRoot = UiKit.TileGrid(CardSize),
            Title = UiKit.OutlinedTitle("Shop.Title"),
            Music = ScreenMusic.Create("Shop", "busy"),
            Figure = new() { Stage = UiRect.Fill(new Insets(16, 100, 16, 76)) },
            Checkout = new() { BuyButtons = [CreatePriceButton(Palette.Sun).WithSpaceAndEnter(), CreatePriceButton(Palette.Grey), CreatePriceButton(Palette.Grey)], LockedText = UiKit.Body(), LockedProgress = UiKit.Bar() },
        };
        screen.ProductsScrollView = screen.ProductsRoot.Parent!;
        screen.SkinTabs = ShopSkinTabsContainer.Build(topOffset: 76);
        screen.CustomSkins = CustomSkinsPanel.Build();
        screen.BodyParts = BodyPartSelectPanel.Build();
        return UiKit.Overlay(screen, screen.Music, CreateStage(screen), new SceneObject("shelf")
        {
            UiRect.Fill(new Insets(StageWidth, 0, 0, 0)), new PortraitRect(UiRect.Fill(new Insets(0, 0, 0, PortraitStageHeight))),
            new SceneObject("background") { UiRect.Fill(new Insets(0, 0, -ShelfOverhang, 0)), new PortraitRect(UiRect.Fill(new Insets(0, -ShelfOverhang, 0, 0))), ShopParts.CreateBackground("shelf") },
            new SceneObject("products")
            {
                UiRect.Fill(new Insets(30, FooterHeight + 14, 28, 22)), new PortraitRect(UiRect.Fill(new Insets(30, PortraitFooterHeight + 14, 28, 22))), new Column { Spacing = 20 },
                UiKit.Row(UiKit.CurrencyRow(), new SceneObject("gap").Growing(), screen.CloseButton),
                screen.GroupsRoot, screen.SkinTabs.Object, screen.ProductsScrollView, screen.CustomSkins.Object,
            },
            CreateFooter(screen),
        });
    }

    static SceneObject CreateStage(ShopScreen screen) => new("stage")
    {
        UiRect.Along(Anchor.Left, StageWidth), new PortraitRect(UiRect.Along(Anchor.Top, PortraitStageHeight)),
        new SceneObject("figure") { screen.Figure, screen.Figure.Stage, new PortraitRect(UiRect.Fill(new Insets(16, 56, 16, 30))) },
        screen.BodyParts.Object,
        (screen.AllowedContentGroup = new("allowed content")
        {
            UiRect.Along(Anchor.Bottom, 68, inset: 12), new Row { Spacing = 12, Padding = new(14, 6) }, UiKit.PanelImage("plate"),
            (screen.AllowedContentIcon = UiKit.Picture(56)).Object, new SceneObject("names") { new Column { Spacing = 2 }, UiKit.Caption("Shop.InThisLevel").Object, (screen.AllowedContentName = UiKit.Line()).Object }.Growing(),
        }),
        new SceneObject("title") { UiRect.At(Anchor.TopLeft, new(370, 48), new(30, -26)), screen.Title.Object },
    };

    /// <summary>Creates the product's name and rarity. They take up the remaining space, but always have enough to stay readable.</summary>
    static SceneObject CreateProductName(ShopScreen screen)
    {
        SceneObject name = UiKit.Column(screen.ProductName = UiKit.Title().Wrapped(), screen.RarityText = UiKit.Line().Wrapped()).Growing();
        (screen.ProductName.FontSize, screen.RarityText.FontSize) = (27, 18);
        name.Get<LayoutSize>()!.Preferred = new(170, float.NaN);
        return name;
    }

    static BuyProductMButton CreatePriceButton(Color color)
    {
        BuyProductMButton button = UiKit.PriceButton(color: color).Sized(190, 82);
        button.PriceText.FontSize = 28;
        button.Object.Get<LayoutSize>()!.Min = new(150, 82);   // narrow enough for two buttons to fit side by side
        return button;
    }

    static SceneObject CreateFooter(ShopScreen screen)
    {
        screen.ProductScrollPanel = ProductScrollPanel.Build();
        screen.SwapItemsButton = UiKit.Button("Shop.Swap", icon: "swap");
        ShopCheckout checkout = screen.Checkout;
        checkout.BuyButtonsRoot = UiKit.Row([.. Enumerable.Reverse(checkout.BuyButtons)]);
        checkout.LockedRoot = UiKit.Column(UiKit.Caption("Shop.HowToGet"), checkout.LockedText, checkout.LockedProgress).Sized(width: 360);
        return new("footer")
        {
            checkout, UiRect.Along(Anchor.Bottom, FooterHeight), new PortraitRect(UiRect.Along(Anchor.Bottom, PortraitFooterHeight)),
            new SceneObject("background") { UiRect.Fill(new Insets(4, 4, -ShelfOverhang, 0)), new PortraitRect(UiRect.Fill(new Insets(4, -ShelfOverhang, 4, 0))), ShopParts.CreateBackground("foot") },
            new SceneObject("content")
            {
                UiRect.Fill(new Insets(32, 12, 32, 14)), new Row { Spacing = 20 },
                CreateProductName(screen), screen.ProductScrollPanel.Object, screen.SwapItemsButton.Object, screen.CustomSkins.ActionsPanel, checkout.LockedRoot, checkout.BuyButtonsRoot,
            },
        };
    }
}
