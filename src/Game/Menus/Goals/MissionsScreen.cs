using Korvo.Audio;
using Mirevale.Data.AssetRefs;
using Mirevale.Data.Records;
using Mirevale.Menus.Main;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Lootboxes;
using Mirevale.Services.Ads;
using Mirevale.Services.Pacing;
using Mirevale.Services.Reviews;

namespace Mirevale.Menus.Goals;

/// <summary>Shows today's missions and the chest the player earns by completing them all.</summary>
public partial class MissionsScreen : UIContainer<MissionScreenData>
{
    public MButton BackButton;
    public GoalCards Cards;

    public OutlinedText SpecialRewardTitle;
    public Image SpecialRewardBackground;
    public RewardDrawerBasic SpecialRewardDrawer;
    public AttentionShake SpecialRewardAnimation;
    public MButton SpecialRewardButton;
    public UITextEffect_Counter DoneCounter;
    public AudioInfoSO ChestAudioInfo;

    public MButton RegenerateWithAdsButton;
    public SceneObject TimeBeforeRegeneration;
    public Label TimeBeforeRegenerationText;

    /// <summary>Counts down to the next missions. Replaces the chest once the player has claimed everything.</summary>
    public Label LargeTimeText;

    bool _claimedSpecialReward;
    int _shownSeconds;

    static MissionsData SavedMissions => Game.Data.Missions;

    static IEnumerable<Mission> ShownMissions => MissionManager.Missions.Where(static mission => mission.StatTracker != null);   // skips empty slots

    static MissionManager Manager => MissionManager.Instance;

    public override void Init()
    {
        BackButton.OnClickEvent += Hide;
        SpecialRewardButton.OnClickEvent += ClaimSpecialReward;
        RegenerateWithAdsButton.OnClickEvent += () => RegenerateMissions().Forget();
        Cards.OnDrawn += DrawChest;
        this.Observe(Manager.OnMissionsRegenerated, Draw);
    }

    public override void OnShow()
    {
        _claimedSpecialReward = false;
        Draw();
        Game.Analytics.LogEvent("Mission_Screen_Show");
    }

    public override void OnHide()
    {
        Monetization.inst.TryShowBetweenScreensMonetizationEventOrAd();
        Manager.OnEnterMissionsScreen();
        MainMenuCanvas.inst?.Draw();
        if (_claimedSpecialReward)
            Game.Inst.reviewSystem.SendReviewEvent(ReviewTriggerType.ClaimMissionSpecialReward, showDelay: 1).Forget();
        LootboxManager.inst.OpenGivenLootboxes().Forget();   // also opens any lootboxes the player had put off opening
    }

    public override void OnTick()
    {
        int seconds = Math.Max(0, (int)Manager.TimeBeforeRegeneration.TotalSeconds);
        if (seconds == _shownSeconds)
            return;
        _shownSeconds = seconds;
        TimeBeforeRegenerationText.Text = LargeTimeText.Text = MFormat.Localize("missions.refresh_in", MFormat.TimeSpanStr(TimeSpan.FromSeconds(seconds)).Color(Color.White));
    }

    void Draw()
    {
        _shownSeconds = -1;
        Cards.Draw(static () => ShownMissions);
        RegenerateWithAdsButton.SetInteractiable(SavedMissions.CanRegenerate);
    }

    void DrawChest()
    {
        bool canClaim = Manager.CanClaimSpecialReward, isUnclaimed = SavedMissions is { SpecialReward: not null, HasClaimedSpecialReward: false };
        SpecialRewardBackground.Color = MAssets.GetColor(canClaim ? "mission_complete" : "mission_uncomplete");
        SpecialRewardTitle.Text.Text = MFormat.Localize(SavedMissions.HasClaimedSpecialReward ? "missions.special_reward_claimed" : canClaim ? "missions.special_reward_claim" : "missions.special_reward");
        DoneCounter.Set(MFormat.Localize("missions.done_count", "{0}", ShownMissions.Count()), ShownMissions.Count(static mission => mission.HasCompleted), instant: State.Value == UIContainerState.Showing);
        DoneCounter.Text.Object.Active = isUnclaimed;
        LargeTimeText.Object.Active = !isUnclaimed && !Cards.CanClaim;
        TimeBeforeRegeneration.Active = !LargeTimeText.Object.Active;
        if (canClaim && !SpecialRewardAnimation.Enabled)
            AudioManager.Instance.Play2D(ChestAudioInfo);
        SpecialRewardAnimation.Enabled = canClaim;
        SpecialRewardButton.Object.Active = isUnclaimed;
        if (isUnclaimed)
            SpecialRewardDrawer.Draw(SavedMissions.SpecialReward!);
        else
            SpecialRewardDrawer.Clear();
        MAssets.GetButtonStyle(canClaim ? "btn_yellow" : "btn_grey")!.Apply(SpecialRewardButton.BackgroundImage!);
        SpecialRewardButton.CanvasGroup!.Interactable = canClaim;
        GoalParts.EnableSpaceAndEnter(SpecialRewardButton, canClaim && !Cards.CanClaim);
        SpecialRewardButton.SetText(SavedMissions.SpecialReward is RewardLootbox lootbox ? MFormat.Localize(LootboxManager.inst.GetInfo(lootbox.LootboxId).ProductNameLKey) : "", canClaim ? Palette.Ink : Palette.Muted);
    }

    void ClaimSpecialReward()
    {
        if (!Manager.CanClaimSpecialReward)
            return;
        _claimedSpecialReward = true;
        Manager.ClaimSpecialReward();
        Draw();
    }

    /// <summary>Shows an ad, then replaces all missions. Works only once a day, even if the player clicks again before the ad starts.</summary>
    async Task RegenerateMissions()
    {
        if (!SavedMissions.CanRegenerate)
            return;
        if (!await AdManager.Inst.ShowRewarded(AdPlacement.RegenerateMissions) || !SavedMissions.CanRegenerate)
            return;
        Manager.RegenerateAll(scheduled: false);
        SavedMissions.CanRegenerate = false;
        if (this.Exists())
            Draw();
    }

    [MenuEntry]
    static MenuEntry Entry() => new(MenuArea.Named, InputAction.Missions, "missions", Open)
    {
        MinWins = 1,
        GetBadgeText = static () => GoalParts.GetBadgeText(Manager.ReadyCount, Manager.ShowNotification),
    };

    static void Open()
    {
        Game.Data.Gameplay.MenuClick_Missions = true;
        ScreenManager.inst.Create(new MissionScreenData());
    }
}
