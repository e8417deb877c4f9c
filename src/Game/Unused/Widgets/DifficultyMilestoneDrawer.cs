using Mirevale.Data.AssetRefs;
using Mirevale.Economy;
using Mirevale.Menus.Rewards;

namespace Mirevale.Unused.Widgets;

/// <summary>Shows the reward for winning enough levels of a difficulty, and lets the player claim it.</summary>
public class DifficultyMilestoneDrawer : Component
{
    public Label NameText, ProgressText;
    public UIFillbar Fillbar;
    public RewardDrawerBasic RewardDrawer;
    public SceneObject RewardClaimedText;
    public MButton ClaimRewardButton;

    DifficultyMilestoneDrawerData _data;

    public void Draw(DifficultyMilestoneDrawerData data)
    {
        _data = data;
        NameText.Text = data.DifficultyInfo.LocalizedName;
        NameText.Color = data.DifficultyInfo.Color;
        Punch(NameText.Object);
        Fillbar.Set((float)data.CurrentLevelCount / data.GoalLevelCount, data.FillInstant);
        ProgressText.Text = $"{data.CurrentLevelCount}/{data.GoalLevelCount}";
        bool canClaim = !data.HasClaimedReward && data.CurrentLevelCount >= data.GoalLevelCount;
        DrawReward(data.HasClaimedReward, canClaim);
        if (canClaim)
            Punch(ClaimRewardButton.Root.Object);
    }

    public void ClaimReward()
    {
        DrawReward(isClaimed: true, canClaim: false);
        EconomyManager.Inst.ClaimReward(_data.DifficultyInfo.Reward, new() { InstantUnlock = true, ScreenPosition = ClaimRewardButton.Root.Object.Position });
        _data.OnClaimReward?.Invoke();
    }

    protected override void OnCreated() => ClaimRewardButton.OnClickEvent += ClaimReward;

    void DrawReward(bool isClaimed, bool canClaim)
    {
        MAssets.GetButtonStyle(canClaim ? "btn_yellow" : "btn_grey")!.Apply(ClaimRewardButton.BackgroundImage!);
        ClaimRewardButton.SetInteractiable(canClaim);
        RewardClaimedText.Active = isClaimed;
        if (isClaimed)
            RewardDrawer.Clear();
        else
            RewardDrawer.Draw(_data.DifficultyInfo.Reward);
    }

    static void Punch(SceneObject obj)
    {
        Tween.Stop(obj);
        obj.Scale = Vector2.One;
        obj.PunchScale(new(0.05f), 0.15f);
    }

    internal static DifficultyMilestoneDrawer Build()
    {
        var drawer = new DifficultyMilestoneDrawer
        {
            NameText = UiKit.Heading(),
            ProgressText = UiKit.Number(),
            Fillbar = UiKit.Bar().Growing(),
            RewardDrawer = RewardDrawerBasic.Build().Sized(84, 60),
            RewardClaimedText = UiKit.Caption("Campaign.Claimed").Object,
            ClaimRewardButton = UiKit.Button("Campaign.Claim", Palette.Sun),
        };
        UiKit.Entry(drawer, drawer.NameText, drawer.Fillbar, drawer.ProgressText, drawer.RewardDrawer.DrawersContainer, drawer.RewardClaimedText, drawer.ClaimRewardButton);
        return drawer;
    }
}
