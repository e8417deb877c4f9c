using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Menus.Main;
using Mirevale.Menus.Roulettes;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Ads;
using Mirevale.Services.Pacing;
using Mirevale.Services.Reviews;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Lootboxes;

/// <summary>Opens a lootbox. The lid flies off, a roulette spins, and the player wins the prize it stops at.</summary>
public partial class LootBoxScreen : UIContainer<LootBoxScreenData>
{
    const float RiseTime = 0.2f, MoneyFlightTime = 1, ItemFlightTime = 0.5f;   // seconds, real time
    const float ClaimDelay = 1.2f;   // seconds (real time); players who are mashing keys should see the prize before they claim it

    public SceneObject WaitingToOpenGroup, OpenedGroup, CountersGroup;
    public CloseButton CloseButton;
    public MButton OpenButton, SkipButton;

    public MButton ClaimButton,
        ClaimWithoutAdButton;   // replaces ClaimButton if the player can watch an ad to multiply the prize
    public MButton MultiplyRewardButton;
    public Label OddsText, RewardMultiplierText;

    public LootboxView View;
    public Roulette Roulette;
    public LootboxPrize Prize;

    List<RouletteItem> _items = [];
    Task _saveTask;
    bool _isWatchingAd, _isOpened;

    public Reward? Reward { get; private set; }   // decided as soon as the player opens the lootbox

    public MReactiveProperty<LootboxScreenState> ScreenState { get; } = new(LootboxScreenState.None);

    static int AdFreeLootboxes { get => Game.Data.Inventory.AdFreeLootboxes; set => Game.Data.Inventory.AdFreeLootboxes = value; }

    static int Multiplier => Game.Config<BalanceRemoteConfig>().LootboxRewardMultiplier;

    bool NeedsAd => !Data.FreeOpen && AdFreeLootboxes <= 0;

    public override void Init()
    {
        CloseButton.OnClickEvent += ClaimOrHide;
        OpenButton.OnClickEvent += () => TryOpen().Forget();
        var background = GetInChildren<UIBackgroundClickMask>(includeInactive: true)!;
        background.OnClickEvent += () => TryOpen().Forget();
        background.OnClickEvent += Roulette.SpeedUp;
        SkipButton.OnClickEvent += Skip;
        ClaimButton.OnClickEvent += () => Claim(1);
        ClaimWithoutAdButton.OnClickEvent += () => Claim(1);
        MultiplyRewardButton.OnClickEvent += () => Multiply().Forget();
        View.OnEvent += OnViewEvent;
        ScreenState.Subscribe(OnStateChanged, callOnSubscribe: true);
    }

    public override void OnShow()
    {
        LootboxInfo lootbox = LootboxManager.inst.GetInfo(Data.LootboxId);
        MainMenuCanvas.inst?.Show(false);
        _isWatchingAd = _isOpened = false;
        if (AdFreeLootboxes == -1)
            AdFreeLootboxes = Game.Config<BalanceRemoteConfig>().ADFreeLootboxesOnStart;
        OpenButton.Text!.Text = MFormat.Localize("button.open_lootbox") + (NeedsAd ? $" {MFormat.TextIconStr(TextIcon.Ads)}" : "");
        SkipButton.EnableRootGO(NeedsAd);
        float chance = LootboxContents.GetProductChance(lootbox.RouletteConfig);
        OddsText.Text = chance is > 0 and < 1 ? MFormat.Localize("Lootbox.Odds", MathF.Round(100 * chance)) : "";
        View.Init(lootbox);
        Roulette.Group.Alpha = 0;
        ScreenState.Value = LootboxScreenState.WaitingToOpen;
        Game.Analytics.LogEvent("Lootbox_Show");
    }

    public override void OnHide()
    {
        StopRoutines();   // otherwise, old routines could continue if the screen reopens immediately
        MainMenuCanvas.inst?.Show(true);
        Prize.Hide();
        ScreenState.Value = LootboxScreenState.None;
        Data.OnClose?.Invoke(_isOpened);
    }

    async Task TryOpen()
    {
        if (_isWatchingAd || ScreenState.Value != LootboxScreenState.WaitingToOpen)
            return;
        if (NeedsAd)
        {
            if (!await WatchAd(AdPlacement.OpenLootbox) || ScreenState.Value != LootboxScreenState.WaitingToOpen)
                return;
            Game.Analytics.LogEvent("Lootbox_Open_WatchAds");
        }
        else if (!Data.FreeOpen)
            AdFreeLootboxes--;
        OpenLootbox();
    }

    /// <summary>Picks and saves the prize, then starts the opening animation. The animation's drum roll covers the time needed to save and to fill the roulette.</summary>
    void OpenLootbox()
    {
        Game.Analytics.LogEvent("Lootbox_Open");
        RouletteConfig config = LootboxManager.inst.GetInfo(Data.LootboxId).RouletteConfig;
        _items = LootboxContents.DrawItems(config);
        Reward = LootboxContents.CreateReward(_items[0]);
        _saveTask = LootboxManager.inst.Open(Data.OnOpen, Reward);
        _isOpened = true;
        ScreenState.Value = LootboxScreenState.Opening;
        Worker.Run(() => _items.ForEach(static item => item.Icon?.Preload())).Forget();
        Roulette.Init(new() { Items = _items, Config = config, Callback = () => ScreenState.Value = LootboxScreenState.Opened });
        View.Open();
        LootboxPrize.Preload(_items[0]);
    }

    void OnViewEvent(LootboxViewAnimationEvent animationEvent)
    {
        if (animationEvent == LootboxViewAnimationEvent.OpenRoulette)
            Run(RaiseRoulette());
    }

    IEnumerator<After> RaiseRoulette()
    {
        yield return After.True(() => _saveTask.IsCompleted);
        Roulette.Group.Alpha = 1;
        Roulette.Object.Scale = new(1, 0.05f);
        Roulette.Object.TweenScale(Vector2.One, RiseTime);
        Roulette.Spin();
    }

    void OnStateChanged(LootboxScreenState previous, LootboxScreenState state)
    {
        WaitingToOpenGroup.Active = state == LootboxScreenState.WaitingToOpen;
        OpenedGroup.Active = false;
        CountersGroup.Active = state is LootboxScreenState.Opened or LootboxScreenState.Claiming && Reward is RewardCurrency;
        CloseButton.CanvasGroup!.BlocksPointer = CloseButton.CanvasGroup.Interactable = state == LootboxScreenState.WaitingToOpen;
        CloseButton.CanvasGroup.Alpha = state == LootboxScreenState.WaitingToOpen ? 1 : 0;
        if (state != LootboxScreenState.Opened)
            return;
        Roulette.FadeOtherSlots();
        View.Leave();
        Prize.Show(_items[0]);
        this.WaitRealtime(OfferReward, ClaimDelay);
    }

    /// <summary>Lets the player claim the prize. Escape works from now on, but the close button stays hidden. Players who have just closed an ad often click in the same place again.</summary>
    void OfferReward()
    {
        OpenedGroup.Active = CloseButton.CanvasGroup!.Interactable = true;
        bool canMultiply = Reward is RewardCurrency && AdManager.Inst.HasAds;
        ClaimButton.EnableRootGO(!canMultiply);
        ClaimWithoutAdButton.EnableRootGO(canMultiply);
        MultiplyRewardButton.EnableRootGO(canMultiply);
        if (Reward is not RewardCurrency currency)
            return;
        ClaimWithoutAdButton.Text!.Text = MFormat.Localize("Lootbox.TakeAmount", MFormat.CurrencyStr(currency.ToCurrency()));
        MultiplyRewardButton.Text!.Text = $"{MFormat.TextIconStr(TextIcon.Ads)} " + MFormat.CurrencyStr(new(currency.CurrencyType, currency.Amount * Multiplier));
        RewardMultiplierText.Text = $"×{Multiplier}";
    }

    async Task Multiply()
    {
        if (_isWatchingAd || ScreenState.Value != LootboxScreenState.Opened)
            return;
        Game.Analytics.LogEvent("Lootbox_MultiplyReward_Click");
        if (!await WatchAd(AdPlacement.LootboxMultiply) || ScreenState.Value != LootboxScreenState.Opened)
            return;
        Game.Analytics.LogEvent("Lootbox_MultiplyReward_Apply");
        Claim(Multiplier);
    }

    async Task<bool> WatchAd(string placement)
    {
        _isWatchingAd = true;
        bool wasWatched = await AdManager.Inst.ShowRewarded(placement);
        _isWatchingAd = false;
        return wasWatched;
    }

    void Claim(int multiplier)
    {
        if (ScreenState.Value != LootboxScreenState.Opened)
            return;
        ScreenState.Value = LootboxScreenState.Claiming;
        if (Reward is RewardCurrency currency)
            currency.Amount *= multiplier;
        PendingRewards.PayOut(Reward!, new() { ScreenPosition = Prize.Object.Position });
        Prize.Leave();
        if (_items[0] is RouletteItemProduct { ProductInfo: { Rarity: var rarity } product })
        {
            if (product is SkinInfo && Game.DataController.IsWearingDefaultSkin)
                Loadout.TryAddProductToSelect(product);   // players still in a default outfit put the new one on, so they don't have to find it in the shop
            UIMisc.Instance.PlayPurchaseSound();
            EffectsManager.Vibrate(HapticPreset.Success);
            if (rarity >= Rarity.Epic)
                Game.Inst.reviewSystem.SendReviewEvent(ReviewTriggerType.LootboxGoodLoot, ItemFlightTime + 1).Forget();
        }
        this.WaitRealtime(Hide, Reward is RewardCurrency ? MoneyFlightTime : ItemFlightTime);
    }

    /// <summary>Claims the prize if there is one. Otherwise, closes the screen.</summary>
    void ClaimOrHide()
    {
        if (ScreenState.Value == LootboxScreenState.Opened)
            Claim(1);
        else
            Hide();
    }

    void Skip()
    {
        Game.Analytics.LogEvent("Lootbox_Button_Skip");
        Hide();
        TimedTaskManager.instance.RunActionNonDeltaTime(static () => Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd(), 0.2f);
    }
}
