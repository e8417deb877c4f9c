using Mirevale.Economy.Store;
using Mirevale.Economy.Store.Sections;
using Mirevale.Gameplay;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Economy.Currencies;

/// <summary>Counts what the player has of a currency.</summary>
public class CurrencyText : Component
{
    public CurrencyType CurrencyType;

    /// <summary>Whether a click leads to where more of it is earned.</summary>
    public bool ClickableToShop;
    public Label Text;
    public MButton Button;
    public SceneObject PlusIcon;

    /// <summary>Until the player has looked into the store once.</summary>
    public UINotificationDrawer Notification;

    /// <summary>Where more of it comes from.</summary>
    StoreSectionType Source => CurrencyType == CurrencyType.Coins ? StoreSectionType.EarnCoins : StoreSectionType.WatchAds;

    public void EnableClickableToShop(bool enable)
    {
        ClickableToShop = enable;
        DrawWay(enable);
    }

    void DrawWay(bool isOpen)
    {
        PlusIcon.Active = isOpen;
        Notification.Draw(isOpen && Source == StoreSectionType.EarnCoins && StoreManager.HasNotification, null);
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
        this.Observe(StoreManager.inst.OnChanged, FollowStore);
        FollowStore();
        this.Observe(EconomyManager.Inst.OnCurrencyChanged, OnCurrencyChanged);
        this.Observe(Game.Localization.OnLanguageChanged, Write);
        Write();
    }

    /// <summary>Each language has its own way to write thousands.</summary>
    void Write() => Text.Text = MFormat.Amount(EconomyManager.Inst.Get(CurrencyType).Amount);

    void FollowStore() => DrawWay(ClickableToShop && StoreManager.inst.Offers(Source));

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
