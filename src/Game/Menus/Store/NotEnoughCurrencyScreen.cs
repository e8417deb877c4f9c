using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Services.Pacing;

namespace Mirevale.Menus.Store;

/// <summary>Offers a gift to players who can almost afford something.</summary>
public class NotEnoughCurrencyScreen : UIContainer<NotEnoughCurrencyScreenData>
{
    public Label PriceText, LackingText;
    public MButton AdButton;
    public CloseButton CloseButton;

    /// <summary>Returns a rewarded ad that covers the missing amount. Returns null if there is none, or if too much is missing.</summary>
    public static StoreSectionController_WatchAds? FindGift(Currency missingAmount) =>
        Game.Config<MonetizationRemoteConfig>().CurrencyConfigs.Exists(config => config.CurrencyType == missingAmount.Type && missingAmount.Amount <= config.NotEnoughMaxAmountForWatchAd)
            ? StoreManager.inst.Sections.OfType<StoreSectionController_WatchAds>().FirstOrDefault(section =>
                section.ShouldDraw && section.IsReady && section.Description.Reward is RewardCurrency gift && gift.CurrencyType == missingAmount.Type && gift.Amount >= missingAmount.Amount)
            : null;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        AdButton.OnClickEvent += () => Claim().Forget();
    }

    public override void OnShow()
    {
        PriceText.Text = MFormat.Localize("NotEnough.Price", MFormat.CurrencyStr(Data.Price));
        LackingText.Text = MFormat.Localize("NotEnough.Message_1", MFormat.CurrencyStr(Data.Lacking));
        AdButton.Text!.Text = MFormat.Localize("NotEnough.Get", MFormat.CurrencyStr(((RewardCurrency)Data.Present.Description.Reward!).ToCurrency()));
    }

    public override void OnHide() { }

    async Task Claim()
    {
        if (await Data.Present.Claim(AdButton.Object.Position) && this.Exists())
            Hide();
    }

    [Screen(typeof(NotEnoughCurrencyScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new NotEnoughCurrencyScreen { HidesAdBanner = true, HideOnBackgroundClick = true, Layer = 1 };
        return UiKit.Dialog(screen,
            UiKit.Row((screen.PriceText = UiKit.Title()).Growing(), screen.CloseButton = UiKit.CloseButton()),
            screen.LackingText = UiKit.Body(),
            screen.AdButton = UiKit.Button(color: Palette.Sun, icon: "video"));
    }
}
