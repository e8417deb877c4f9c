using Mirevale.Economy.Rewards;

namespace Mirevale.Menus.Rewards;

/// <summary>A slot that can display any type of reward.</summary>
public class RewardDrawerBasic : Component
{
    readonly EngineLogger _log = new("RewardDrawerBasic");

    public UiRect Root;
    public SceneObject DrawersContainer;

    /// <summary>Templates that take precedence over the shared ones.</summary>
    public List<Template> RewardDrawerTemplates = [];

    RewardDrawer? _rewardDrawer;

    public virtual void Draw(Reward reward)
    {
        Clear();
        if (reward is RewardEmpty)
            return;
        if (FindTemplate(reward) is not { } template)
        {
            _log.Error($"{Object.Path}: no template can draw a {reward.GetType().Name}.");
            return;
        }
        _rewardDrawer = template.Create<RewardDrawer>(DrawersContainer);
        _rewardDrawer.InitBase(reward);
        _rewardDrawer.StretchToRect();
    }

    public void Clear()
    {
        _rewardDrawer?.Object.Destroy();
        _rewardDrawer = null;
    }

    Template? FindTemplate(Reward reward) =>
        RewardDrawerTemplates.Find(template => template.Sample.Get<RewardDrawer>()!.GetRewardType == reward.GetType())
        ?? Game.contentManager.GetRewardDrawerTemplate(reward)?.Object.Template;

    /// <summary>Creates a slot that fills its parent.</summary>
    internal static RewardDrawerBasic Build(params List<Template> templates)
    {
        var slot = new RewardDrawerBasic { Root = UiRect.Fill(), RewardDrawerTemplates = templates };
        slot.DrawersContainer = new("reward") { slot.Root, slot };
        return slot;
    }
}
