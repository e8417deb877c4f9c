using Mirevale.Data.AssetRefs;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Statistics;

namespace Mirevale.Menus.Goals;

/// <summary>A card with a goal's progress and a button to claim its reward, or with news. Goals fade once there's nothing left to claim.</summary>
public partial class StatTrackerDrawer : Component
{
    const float DoneAlpha = 0.55f;
    const float GlideTime = 0.25f, CelebrationTime = 0.3f;   // seconds, real time

    public UiRect Body;   // the visible part, which can move independently of the layout
    public UiGroup Group;
    public Image IconImage;
    public Image BackgroundImage;
    public Label GoalText;
    public SceneObject ProgressRow;
    public UIFillbar ProgressBar;
    public Label ProgressText;
    public RewardDrawerBasic RewardDrawer;
    public MButton ClaimRewardButton;
    public SceneObject ReadyDot;   // shown on the button when the reward is ready
    public SceneObject DoneCheckmark;   // replaces the button once the reward has been claimed

    public Vector2 Center => Object.ToWorld(Get<UiRect>()!.Rect.Center);   // in pixels

    /// <summary>Fills in the card. Call this only once, because it subscribes to the button.</summary>
    public void Draw(StatTrackerDrawerArgs args)
    {
        if (args.StatTracker is not { } tracker)
        {
            DrawNews(args);
            return;
        }
        bool isComplete = tracker.Progress >= 1, isReady = isComplete && args.Reward != null;
        GoalText.Text = tracker.LocalizedDescription(args.AccentColor);
        ProgressText.Text = $"{(isComplete ? tracker.GoalValue : tracker.CurrentValue)} / {tracker.GoalValue}";
        ProgressText.Color = isReady ? Palette.Cream : Palette.Muted;
        ProgressRow.Active = args.Type == StatTrackerDrawerType.None;   // cards that announce a completed goal don't need a progress bar
        (GoalText.Wraps, GoalText.Truncates) = (!ProgressRow.Active, ProgressRow.Active);
        ProgressBar.Set(tracker.Progress, instant: true);
        BackgroundImage.Color = MAssets.GetColor(isReady ? "mission_complete" : "mission_uncomplete");
        if (args.Icon != null)
            IconImage.Sprite = args.Icon;
        Group.Alpha = args.Reward == null ? DoneAlpha : 1;
        DoneCheckmark.Active = args.Reward == null;
        ReadyDot.Active = isReady;
        ClaimRewardButton.Object.Active = args.Reward != null;
        if (args.Reward == null)
            return;
        RewardDrawer.Draw(args.Reward);
        MAssets.GetButtonStyle(isComplete ? "btn_yellow" : "btn_grey")!.Apply(ClaimRewardButton.BackgroundImage!);
        if (RewardDrawer.DrawersContainer.GetInChildren<RewardDrawerCurrency>(includeInactive: true) is { } currency)
            currency.CurrencyText.Color = isComplete ? Palette.Ink : Palette.Cream;
        ClaimRewardButton.OnClickEvent += () => ClaimReward(args);
        ClaimRewardButton.CanvasGroup!.Interactable = isComplete;
    }

    void DrawNews(StatTrackerDrawerArgs args)
    {
        (GoalText.Text, GoalText.Wraps, GoalText.Truncates) = (args.News, true, false);
        ProgressRow.Active = ReadyDot.Active = false;
        IconImage.Sprite = args.Icon;
        BackgroundImage.Color = MAssets.GetColor("mission_complete");
        MAssets.GetButtonStyle("btn_yellow")!.Apply(ClaimRewardButton.BackgroundImage!);
        Image arrow = UiKit.Icon("next", 40);
        arrow.Color = Palette.Ink;
        ClaimRewardButton.Root.Object.Add(new SceneObject("open") { UiRect.At(Anchor.Center, new(40)).Floating(), arrow.Object });
        ClaimRewardButton.OnClickEvent += () => ClaimReward(args);
    }

    public void GlideFrom(Vector2 position)
    {
        Body.Shift = (position - Center) / Object.WorldScale;
        Body.TweenShift(default, GlideTime).With(Ease.OutQuad);
    }

    public void PlayClaimAnimation() => (DoneCheckmark.Active ? DoneCheckmark : IconImage.Object).Stamp(CelebrationTime);

    public void ClaimReward(StatTrackerDrawerArgs args)
    {
        args.OnClaimReward?.Invoke(ClaimRewardButton.Root.Object.Position);
        ClaimRewardButton.Object.Active = false;
    }
}
