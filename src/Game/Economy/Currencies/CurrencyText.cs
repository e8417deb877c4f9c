using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Effects.UiEffects;
using Mirevale.Gameplay;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Economy.Currencies;

/// <summary>Displays the player's balance in one currency.</summary>
public class CurrencyText : Component
{
    public CurrencyType CurrencyType;

    /// <summary>Whether a click on the balance opens the store section where the player can earn more.</summary>
    public bool ClickableToShop;
    public Label Text;
    public MButton Button;
    public SceneObject PlusIcon;

    /// <summary>A badge next to the coins, shown until the player first visits the store.</summary>
    public UINotificationDrawer Notification;

    /// <summary>The store section where the player can earn more of this currency.</summary>
    StoreSectionType Source => CurrencyType == CurrencyType.Coins ? StoreSectionType.EarnCoins : StoreSectionType.WatchAds;

    public void EnableClickableToShop(bool enable)
    {
        ClickableToShop = enable;
        DrawStoreLink(enable);
    }

    void DrawStoreLink(bool isVisible)
    {
        PlusIcon.Active = isVisible;
        Notification.Draw(isVisible && Source == StoreSectionType.EarnCoins && StoreManager.HasNotification, null);
    }

    protected override void OnStarted()
    {
        Button.OnClickEvent += OpenStore;
        EnableClickableToShop(ClickableToShop && GameSystem.Rules.AllowsDistractions);
        FollowBalance().Forget();
    }

    async Task FollowBalance()
    {
        if (!Game.IsInitialized)
            await After.True(static () => Game.IsInitialized);
        if (!this.Exists())
            return;
        this.Observe(StoreManager.inst.OnChanged, UpdateStoreLink);
        UpdateStoreLink();
        this.Observe(EconomyManager.Inst.OnCurrencyChanged, OnCurrencyChanged);
        this.Observe(Game.Localization.OnLanguageChanged, DrawBalance);   // languages format numbers differently
        DrawBalance();
    }

    void DrawBalance() => Text.Text = MFormat.Amount(UIEffects.inst.GetArrivedAmount(CurrencyType));

    void UpdateStoreLink() => DrawStoreLink(ClickableToShop && StoreManager.inst.Offers(Source));

    void OnCurrencyChanged(Currency prev, Currency next, CurrencyChangedArgs args)
    {
        if (args.SpawnParticles || next.Type != CurrencyType)
            return;
        Text.Text = MFormat.Amount(next.Amount);
        if (prev.Amount == next.Amount || !Text.Object.ActiveInScene)
            return;
        Tween.Complete(Text.Object);
        Text.Object.PunchScale(new(0.15f), 0.1f, vibrato: 13);
    }

    void OpenStore()
    {
        if (!PlusIcon.Active)
            return;
        if (Game.IsMenu)
            Game.Analytics.LogEvent("UI_Click_Store_InMenu");
        Game.Inst.TryOpenStore(new() { SectionToOpen = Source }).Forget();
    }
}
