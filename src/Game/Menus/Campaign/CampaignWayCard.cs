using Mirevale.Economy.Currencies;
using Mirevale.Menus.Campaign.Signs;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Campaign;

/// <summary>One of the ways at a fork: what waits there, and what lies behind it.</summary>
public class CampaignWayCard : Component
{
    public MButton Button;
    public Label NameText, PrizeText;
    public DangerMasks Danger;

    CampaignNodeView? _node;

    public void Init() => Button.OnClickEvent += () => _node?.Press();

    public void Draw(CampaignNodeView? node)
    {
        _node = node;
        Button.EnableRootGO(node != null);
        if (node == null || LevelManager.Inst.GetLevelInfoBySceneName(node.InfoBase.SceneName) is not { } level)
            return;
        NameText.Text = MFormat.Localize(level.LocalizationKey);
        PrizeText.Text = string.Join(' ', PrizeBehind(node.InfoBase).GetAll().Select(prize => node.AmountOf(prize) + MFormat.CurrencyIconStr(prize.Type)));
        Danger.Draw(level);
    }

    protected override void OnCreated() => Fit();
    protected override void OnFrame() => Fit();

    /// <summary>Two of them into the window, which may turn while the map stays.</summary>
    void Fit()
    {
        (NameText.FontSize, PrizeText.FontSize) = App.IsPortrait ? (19, 15) : (24, 22);
        Button.Object.Get<LayoutSize>()!.Preferred = new(App.IsPortrait ? 324 : 390, 92);
    }

    static CurrencyContainer PrizeBehind(CampaignNodeInfo way) => way.ChildNodes is [CampaignNodeInfo_Reward reward] ? reward.Reward : way.Reward;

    internal static CampaignWayCard Build(InputAction key, string icon)
    {
        var card = new CampaignWayCard { NameText = Make.Heading(), PrizeText = Make.Line(), Danger = DangerMasks.Build() };
        card.Button = Make.EntryButton(card,
            Arrow(icon),
            new SceneObject("texts") { new Column { Spacing = 6 }, card.NameText.Object, Make.Row(card.Danger.Growing(), card.PrizeText) }.Growing()).WithKey(key);
        return card;
    }

    /// <summary>Yellow like every button that leads on.</summary>
    static SceneObject Arrow(string icon)
    {
        Image arrow = Make.Icon(icon, 28);
        arrow.Color = Paint.IconOn(Paint.Sun);
        return new("arrow") { new LayoutSize(44, 44), new Row { Align = Anchor.Center }, new Image { Sprite = Assets.Get<Sprite>("UI/panel#touch-colour"), Color = Paint.Sun, CatchesPointer = false }, arrow.Object };
    }
}
