using Mirevale.Economy.Currencies;
using Mirevale.Menus.Campaign.Nodes;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Campaign;

/// <summary>The button for a route at a fork. Shows the next level, how dangerous it is, and the reward that follows.</summary>
public class CampaignRouteCard : Component
{
    public MButton Button;
    public Label NameText, RewardText;
    public DangerRating Danger;

    CampaignNodeView? _node;

    public void Init() => Button.OnClickEvent += () => _node?.Press();

    public void Draw(CampaignNodeView? node)
    {
        _node = node;
        Button.EnableRootGO(node != null);
        if (node == null || LevelManager.Inst.GetLevelInfoBySceneName(node.InfoBase.SceneName) is not { } level)
            return;
        NameText.Text = MFormat.Localize(level.LocalizationKey);
        RewardText.Text = string.Join("  ", GetRouteReward(node.InfoBase).GetAll().Select(reward => $"{MFormat.CurrencyIconStr(reward.Type)} {node.FormatReward(reward)}"));
        Danger.Draw(level);
    }

    protected override void OnCreated() => FitToWindow();
    protected override void OnFrame() => FitToWindow();

    /// <summary>Sizes the card so that two fit side by side, whatever the window's orientation.</summary>
    void FitToWindow()
    {
        (NameText.FontSize, RewardText.FontSize) = App.IsPortrait ? (19, 15) : (24, 22);
        Button.Object.Get<LayoutSize>()!.Preferred = new(App.IsPortrait ? 324 : 390, 92);
    }

    static CurrencyContainer GetRouteReward(CampaignNodeInfo node) => node.ChildNodes is [CampaignNodeInfo_Reward reward] ? reward.Reward : node.Reward;

    internal static CampaignRouteCard Build(InputAction key, string icon)
    {
        var card = new CampaignRouteCard { NameText = UiKit.Heading(), RewardText = UiKit.Line(), Danger = DangerRating.Build() };
        card.Button = UiKit.EntryButton(card,
            CreateArrow(icon),
            new SceneObject("texts") { new Column { Spacing = 6 }, card.NameText.Object, UiKit.Row(card.Danger.Growing(), card.RewardText) }.Growing()).WithKey(key);
        return card;
    }

    /// <summary>Creates the arrow icon. It's yellow, like all buttons that continue the game.</summary>
    static SceneObject CreateArrow(string icon)
    {
        Image arrow = UiKit.Icon(icon, 28);
        arrow.Color = Palette.IconColorOn(Palette.Sun);
        return new("arrow") { new LayoutSize(44, 44), new Row { Align = Anchor.Center }, new Image { Sprite = Assets.Get<Sprite>("UI/panel#touch-colour"), Color = Palette.Sun, CatchesPointer = false }, arrow.Object };
    }
}
