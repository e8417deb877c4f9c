using Mirevale.Data.AssetRefs;
using Mirevale.Menus.Rewards;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Statistics;

namespace Mirevale.Menus.Goals;

/// <summary>A goal, how far the player has come, and the button that pays him for it. One without a reward left is done, and fades.</summary>
public partial class StatTrackerDrawer : Component
{
    const float DoneAlpha = 0.55f;

    /// <summary>In real seconds.</summary>
    const float GlideTime = 0.25f, CelebrationTime = 0.3f;

    /// <summary>All that is seen of it.</summary>
    public UiRect Body;
    public UiGroup Group;
    public Image IconImage;
    public Image BackgroundImage;
    public Label GoalText;
    public SceneObject ProgressRow;
    public UIFillbar ProgressBar;
    public Label ProgressText;
    public RewardDrawerBasic RewardDrawer;
    public MButton ClaimRewardButton;

    /// <summary>On the button, while it can be pressed.</summary>
    public SceneObject ReadyDot;

    /// <summary>In place of the button.</summary>
    public SceneObject DoneTick;

    /// <summary>Its middle, in the window.</summary>
    public Vector2 Center => Object.ToWorld(Get<UiRect>()!.Rect.Center);

    /// <summary>Once for each card.</summary>
    public void Draw(StatTrackerDrawerArgs args)
    {
        StatTracker tracker = args.StatTracker;
        bool isComplete = tracker.Progress >= 1, isReady = isComplete && args.Reward != null;
        GoalText.Text = tracker.LocalizedDescription(args.AccentColor);
        ProgressText.Text = $"{(isComplete ? tracker.GoalValue : tracker.CurrentValue)} / {tracker.GoalValue}";
        ProgressText.Color = isReady ? Palette.Cream : Palette.Muted;
        ProgressRow.Active = args.Type == StatTrackerDrawerType.None;   // a card of its own tells of what is complete
        (GoalText.Wraps, GoalText.Truncates) = (!ProgressRow.Active, ProgressRow.Active);
        ProgressBar.Set(tracker.Progress, instant: true);
        BackgroundImage.Color = MAssets.GetColor(isReady ? "mission_complete" : "mission_uncomplete");
        if (args.Icon != null)
            IconImage.Sprite = args.Icon;
        Group.Alpha = args.Reward == null ? DoneAlpha : 1;
        DoneTick.Active = args.Reward == null;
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

    public void GlideFrom(Vector2 position)
    {
        Body.Shift = (position - Center) / Object.WorldScale;
        Body.TweenShift(default, GlideTime).With(Ease.OutQuad);
    }

    /// <summary>Something of it was claimed just now.</summary>
    public void Celebrate() => (DoneTick.Active ? DoneTick : IconImage.Object).Stamp(CelebrationTime);

    public void ClaimReward(StatTrackerDrawerArgs args)
    {
        args.OnClaimReward?.Invoke(ClaimRewardButton.Root.Object.Position);
        ClaimRewardButton.Object.Active = false;
    }
}
