using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.LevelObjects.Props;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Props;

/// <summary>Where the player picks a prop for a place, or buys one.</summary>
public class PropsScreen : UIContainer<PropsScreenData>
{
    static readonly Vector2 CardSize = new(155, 171);

    public MButton CloseButton;

    /// <summary>Holds a button for each prop.</summary>
    public SceneObject Container;
    public Template ButtonTemplate;

    /// <summary>While the player is asked whether he wants to buy one, taps do nothing.</summary>
    bool _isBuying;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow() => Draw();

    /// <summary>He has seen what is new, and may not want it anywhere.</summary>
    public override void OnHide() => Game.contentManager.PropInfos.ForEach(static prop => DataOf(prop).IsNew = false);

    /// <summary>What is new first, then the cheapest, and at the end what no money buys.</summary>
    void Draw()
    {
        Container.DestroyAllChildren();
        foreach (PropSO prop in Game.contentManager.PropInfos
            .OrderByDescending(static prop => DataOf(prop).IsNew).ThenBy(static prop => !prop.CanBuyInShop).ThenBy(static prop => prop.Price.GetComparableValue()))
        {
            ProductData data = DataOf(prop);
            var button = ButtonTemplate.Create<PropShopButton>(Container);
            button.Draw(prop, data, PriceOf(prop), isSelected: prop.Type == Data.CurrentProp);
            button.OnClickEvent += () => OnClick(button, prop, data).Forget();
        }
    }

    async Task OnClick(PropShopButton button, PropSO prop, ProductData data)
    {
        if (data.State == ShopProductState.Unlocked)
            Pick(prop);
        else if (PriceOf(prop) is not { } price)
            button.ShakeLock();
        else if (!_isBuying)
            await Buy(prop, data, price);
    }

    /// <summary>It is placed at once, unless there are more ads to watch.</summary>
    async Task Buy(PropSO prop, ProductData data, Currency price)
    {
        _isBuying = true;
        using var end = new DisposableAction(() => _isBuying = false);
        BuyResponse response = await EconomyManager.Inst.TryBuy(price, new()
        {
            AdsPlacement = AdPlacement.ProductForAds,
            ConfirmDialogText = MFormat.Localize("Screen.BuyDialog.Message", MFormat.Localize(prop.ProductNameLKey), MFormat.ProductPrice(price, data)),
            Give = () => EconomyManager.Inst.UnlockPaid(data, price),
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

    static ProductData DataOf(PropSO prop) => Game.DataController.GetProductData(prop.ProductId)!;

    /// <summary>Null if it can't be paid for.</summary>
    static Currency? PriceOf(PropSO prop) => prop.CanBuyInShop ? EconomyManager.Inst.Offered(prop.Price).FirstOrDefault() : null;

    [Screen(typeof(PropsScreenData))]
    static SceneObject Screen()
    {
        var screen = new PropsScreen { ButtonTemplate = new("Prop", PropShopButton.Build), Container = UiKit.TileGrid(CardSize) };
        screen.Container.Get<Grid>()!.Fills = true;
        Label title = UiKit.Title("PropsScreen.Title");
        SceneObject window = UiKit.Window(screen, new Vector2(1080, 640), title, screen.CloseButton = UiKit.CloseButton(), screen.Container);
        title.Object.Parent!.Add(UiKit.Currency(CurrencyType.Money).Button.Object).SiblingIndex = 1;
        return window;
    }
}
