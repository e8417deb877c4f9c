using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.LevelObjects.Props;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Props;

/// <summary>Lets the player pick or buy a prop to place in the level.</summary>
public class PropsScreen : UIContainer<PropsScreenData>
{
    static readonly Vector2 CardSize = new(155, 171);

    public MButton CloseButton;
    public SceneObject Container;   // holds a button for each prop
    public Template ButtonTemplate;

    bool _isBuying;   // clicks are ignored while the player confirms the purchase

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow() => Draw();

    /// <summary>Marks all props as seen, even if the player hasn't picked a new one.</summary>
    public override void OnHide() => Game.contentManager.PropInfos.ForEach(static prop => GetData(prop).IsNew = false);

    /// <summary>Lists new props first, then the others by price, and finally those that can't be bought.</summary>
    void Draw()
    {
        Container.DestroyAllChildren();
        foreach (PropSO prop in Game.contentManager.PropInfos
            .OrderByDescending(static prop => GetData(prop).IsNew).ThenBy(static prop => !prop.CanBuyInShop).ThenBy(static prop => prop.Price.GetComparableValue()))
        {
            ProductData data = GetData(prop);
            var button = ButtonTemplate.Create<PropShopButton>(Container);
            button.Draw(prop, data, GetPrice(prop), isSelected: prop.Type == Data.CurrentProp);
            button.OnClickEvent += () => OnClick(button, prop, data).Forget();
        }
    }

    async Task OnClick(PropShopButton button, PropSO prop, ProductData data)
    {
        if (data.State == ShopProductState.Unlocked)
            Pick(prop);
        else if (GetPrice(prop) is not { } price)
            button.ShakeLock();
        else if (!_isBuying)
            await Buy(prop, data, price);
    }

    /// <summary>Buys a prop and places it immediately, unless the player has to watch more ads for it.</summary>
    async Task Buy(PropSO prop, ProductData data, Currency price)
    {
        _isBuying = true;
        using var buyingGuard = new DisposableAction(() => _isBuying = false);
        BuyResponse response = await EconomyManager.Inst.TryBuy(price, new()
        {
            AdsPlacement = AdPlacement.ProductForAds,
            ConfirmDialogText = MFormat.Localize("Screen.BuyDialog.Message", MFormat.Localize(prop.ProductNameLKey), MFormat.ProductPrice(price, data)),
            GiveItem = () => EconomyManager.Inst.UnlockIfPaid(data, price),
        });
        if (response.Result != BuyResult.Success || !this.Exists())
            return;
        if (data.State == ShopProductState.Unlocked)
            Pick(prop);
        else
            Draw();
    }

    void Pick(PropSO prop)
    {
        Data.OnPickEvent(prop);
        Hide();
    }

    static ProductData GetData(PropSO prop) => Game.DataController.GetProductData(prop.ProductId)!;

    /// <summary>Returns the price, or null if the prop can't be bought.</summary>
    static Currency? GetPrice(PropSO prop) => prop.CanBuyInShop ? EconomyManager.Inst.GetPaymentOptions(prop.Price).FirstOrDefault() : null;

    [Screen(typeof(PropsScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new PropsScreen { ButtonTemplate = new("Prop", PropShopButton.Build), Container = UiKit.TileGrid(CardSize) };
        screen.Container.Get<Grid>()!.StretchesCells = true;
        Label title = UiKit.Title("PropsScreen.Title");
        SceneObject window = UiKit.Window(screen, new Vector2(1080, 640), title, screen.CloseButton = UiKit.CloseButton(), screen.Container);
        title.Object.Parent!.Add(UiKit.Currency(CurrencyType.Money).Button.Object).SiblingIndex = 1;
        return window;
    }
}
