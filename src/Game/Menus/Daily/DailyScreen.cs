using Korvo.Audio;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Daily;
using Mirevale.Services.Ads;
using Mirevale.Services.Analytics;

namespace Mirevale.Menus.Daily;

/// <summary>Lets the player claim today's gift. If they close the screen without claiming the gift, they still receive it.</summary>
public partial class DailyScreen : UIContainer<DailyScreenData>
{
    const float CelebrationTime = 1;   // seconds (real time) for the confetti and the flying reward

    public MButton ClaimButton, ClaimNextDayButton, CloseButton;
    public Label CurrentDayText, CurrentRewardText;
    public RewardDrawerBasic CurrentRewardDrawer;
    public Gift Gift;
    public SceneObject DailyRewardDrawersContainer;
    public Template DailyRewardDrawerTemplate;
    public AudioInfoSO UnlockProductAudioInfo;

    readonly List<DailyRewardDrawer> _drawers = [];
    double _nextDayOfferTime;

    public DailyScreenState DailyState { get; private set; }

    /// <summary>The index of the day the player can claim next.</summary>
    int CurrentIndex { get; set; }

    List<DailyDay> Days => Data.Config.Days;

    Reward CurrentReward => Days[CurrentIndex].Reward;

    public override void Init()
    {
        ClaimButton.OnClickEvent += ClaimTodayClick;
        ClaimNextDayButton.OnClickEvent += () => ClaimNextDayClick().Forget();
        CloseButton.OnClickEvent += () =>
        {
            if (InputSystem.IsDeliberatePressFor(_nextDayOfferTime))   // otherwise, players who keep clicking after the first gift would miss the second one
                Hide();
        };
    }

    public override void OnShow()
    {
        CurrentIndex = Data.CurrentIndex >= 0 && Data.CurrentIndex < Days.Count ? Data.CurrentIndex : 0;
        DailyState = DailyScreenState.WaitToClaimToday;
        CreateDays();
        ClaimButton.EnableRootGO(true);
        ClaimNextDayButton.EnableRootGO(false);
        CloseButton.EnableRootGO(false);
        Gift.Close();
        Run(OpenGift());
        Game.Analytics.LogEvent("Daily_Show");
    }

    public override void OnHide()
    {
        if (DailyState == DailyScreenState.WaitToClaimToday)
            Claim();
        Data.OnClose?.Invoke();
    }

    /// <summary>Keeps the screen open while the player watches an ad for another gift.</summary>
    public override bool CanCloseOnBackgroundClickCondition() => DailyState != DailyScreenState.ClaimingNextDay;

    public override void OnOrientationChanged()
    {
        CreateDays();
        if (DailyState == DailyScreenState.ClaimingToday)
            _drawers[CurrentIndex].MarkClaimed();
    }

    /// <summary>Opens the gift once the loading screen has disappeared, so the player doesn't miss it.</summary>
    IEnumerator<After> OpenGift()
    {
        yield return After.True(() => IsShown && !LoadingScreen.Inst.RootGroup.Object.Active);
        Gift.Open();
    }

    void CreateDays()
    {
        _drawers.Clear();
        DailyRewardDrawersContainer.DestroyAllChildren();
        foreach (DailyDay[] days in Days.Chunk(App.IsPortrait ? PortraitColumns : Columns))
        {
            SceneObject row = DailyRewardDrawersContainer.Add(CreateRow());
            foreach ((int i, _) in days.Index())
            {
                var drawer = DailyRewardDrawerTemplate.Create<DailyRewardDrawer>(row);
                _drawers.Add(drawer);
                drawer.SetLayout(isFirstInRow: i == 0, isLast: _drawers.Count == Days.Count);
            }
        }
        Draw();
    }

    void Draw()
    {
        CurrentDayText.Text = MFormat.Localize("daily.day_text", CurrentIndex + 1);
        Gift.Stage.Active = CurrentReward is not RewardEmpty;
        CurrentRewardDrawer.Draw(CurrentReward);
        CurrentRewardText.Text = CurrentReward is RewardEmpty ? MFormat.Localize("Daily.Nothing") : MFormat.RewardNameText(CurrentReward, new());
        ClaimButton.Text!.Text = CurrentReward switch
        {
            RewardCurrency currency => MFormat.Localize("Daily.TakeSum", MFormat.CurrencyStr(currency.ToCurrency())),
            RewardEmpty => MFormat.Localize("OK"),
            _ => MFormat.Localize("Daily.Take"),
        };
        foreach ((int day, DailyRewardDrawer drawer) in _drawers.Index())
            drawer.Draw(day, CurrentIndex, Days[day].Reward);
    }

    void ClaimTodayClick()
    {
        if (DailyState != DailyScreenState.WaitToClaimToday)
            return;
        DailyState = DailyScreenState.ClaimingToday;
        Claim();
        ClaimButton.EnableRootGO(false);
        _drawers[CurrentIndex].MarkClaimed();
        Run(OfferNextDay());
    }

    IEnumerator<After> OfferNextDay()
    {
        yield return After.RealSeconds(CelebrationTime);
        if (CurrentReward is RewardLootbox && !AdManager.Inst.HasAds)
        {
            Hide();   // the lootbox opens once this screen is closed
            yield break;
        }
        CurrentIndex = (CurrentIndex + 1) % Days.Count;
        Gift.Close();
        Draw();
        ClaimNextDayButton.EnableRootGO(CurrentReward is not RewardEmpty);
        CloseButton.EnableRootGO(true);
        _nextDayOfferTime = Clock.RealNow;
        DailyState = DailyScreenState.WaitToClaimNextDay;
    }

    async Task ClaimNextDayClick()
    {
        if (DailyState != DailyScreenState.WaitToClaimNextDay)
            return;
        DailyState = DailyScreenState.ClaimingNextDay;
        if (!await AdManager.Inst.ShowRewarded(AdPlacement.Daily))
        {
            DailyState = DailyScreenState.WaitToClaimNextDay;
            return;
        }
        Game.Analytics.LogEvent("Daily_Claim_NextDay");
        Game.Analytics.LogEventFromParameters("Daily_Claim_NextDay_Param", new StatisticsParam("Daily_DayParam", CurrentIndex + 1));
        DailyState = DailyScreenState.Finished;
        Claim();
        ClaimNextDayButton.EnableRootGO(false);
        this.WaitRealtime(Hide, CelebrationTime);
    }

    void Claim()
    {
        Game.Analytics.LogEvent("Daily_Claim");
        Game.Analytics.LogEventFromParameters("Daily_Claim_Param", new StatisticsParam("Daily_DayParam", CurrentIndex + 1));
        DailyManager.inst.Claim(Data.Config, CurrentIndex, Gift.Reward.Object.Position);
        if (CurrentReward is RewardEmpty)
            return;
        Gift.PlayClaimAnimation();
        AudioManager.Instance.Play2D(UnlockProductAudioInfo);
        EffectsManager.Vibrate(HapticPreset.Success);
    }
}
