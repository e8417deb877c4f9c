using Mirevale.Data.Look;
using Mirevale.Gameplay.Statistics;
using Mirevale.Menus.Rewards;

namespace Mirevale.Ui.Widgets.StatTrackers;

/// <summary>A card with a goal, how far the player has come, and what he gets for it.</summary>
public class StatTrackerDrawer : Component
{
    public Image IconImage;
    public Label GoalText;

    /// <summary>On a ground of its own.</summary>
    public Label ProgressText;
    public Image BackgroundImage;
    public RewardDrawerBasic RewardDrawer;
    public MButton ClaimRewardButton;

    /// <summary>Once for each card.</summary>
    public void Draw(StatTrackerDrawerArgs args)
    {
        StatTracker tracker = args.StatTracker;
        bool isComplete = tracker.Progress >= 1;
        GoalText.Text = tracker.LocalizedDescription(args.AccentColor);
        ProgressText.Text = $"{tracker.CurrentValue} / {tracker.GoalValue}";
        BackgroundImage.Color = MAssets.GetColor(isComplete ? "mission_complete" : "mission_uncomplete");
        IconImage.Sprite = args.Icon ?? Assets.Get<Sprite>(args.Type == StatTrackerDrawerType.Achievement ? "UI/icons#trophy" : "UI/icons#missions");
        RewardDrawer.Object.Active = ClaimRewardButton.Object.Active = args.Reward != null;
        if (args.Reward == null)
            return;
        RewardDrawer.Draw(args.Reward);
        MButtonStyle style = MAssets.GetButtonStyle(isComplete ? "btn_yellow" : "btn_grey")!;
        style.Apply(ClaimRewardButton.BackgroundImage!);
        ClaimRewardButton.Icon!.Color = Paint.IconOn(style.Color);
        ClaimRewardButton.OnClickEvent += () => ClaimReward(args);
        ClaimRewardButton.SetInteractiable(isComplete);
    }

    public void ClaimReward(StatTrackerDrawerArgs args)
    {
        args.OnClaimReward?.Invoke(ClaimRewardButton.Root.Object.Position);
        ClaimRewardButton.Object.Active = false;
    }

    [Template("Prefabs/UI/StatTracker")]
    static SceneObject Card()
    {
        var card = new StatTrackerDrawer
        {
            IconImage = Make.Picture(56), GoalText = Make.Line(), ProgressText = Make.Tag("", Paint.Mint),
            RewardDrawer = new() { Root = new() }, ClaimRewardButton = Make.Button(icon: "check"),
        };
        card.ClaimRewardButton.Text!.Object.Active = false;
        card.BackgroundImage = card.ProgressText.Object.Parent!.Get<Image>()!;
        card.RewardDrawer.DrawersContainer = new("reward") { card.RewardDrawer.Root, card.RewardDrawer, new LayoutSize(72, 64) };
        SceneObject texts = Make.Column(card.GoalText, Make.Row(card.ProgressText)).Growing();
        texts.Get<Column>()!.Spacing = 4;
        SceneObject whole = Make.Entry(card, card.IconImage, texts, card.RewardDrawer, card.ClaimRewardButton);
        whole.Get<Image>()!.CatchesPointer = false;   // in a level one aims through it
        return whole;
    }
}
