using Mirevale.Economy.Products;
using Mirevale.Services.Analytics;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop.Outfits;

/// <summary>Beside the figure, from head to foot: which part of it the player dresses.</summary>
public class BodyPartSelectPanel : Component, ICloseEventHandler
{
    public SceneObject ButtonsContainer;
    public Template ButtonTemplate;

    readonly Dictionary<BodyPartInfo, BodyPartShopButton> _buttons = [];

    /// <summary>That of no part if none is chosen.</summary>
    public MReactiveProperty<BodyPartInfo> Selected { get; } = new(NoneValue);

    public bool IsAnySelected => Selected.Value != NoneValue;

    static BodyPartInfo NoneValue => InfoOf(BodyPartType.None);

    public void Init()
    {
        foreach (BodyPartInfo info in Game.contentManager.BodyPartInfos
            .Where(static info => info.Type is not (BodyPartType.None or BodyPartType.All)).OrderByDescending(static info => info.ShopPreviewBounds.Low.Y))
        {
            var button = ButtonTemplate.Create<BodyPartShopButton>(ButtonsContainer);
            (button.Object.Name, button.Icon.Sprite) = ($"{info.Type}", info.Icon);
            button.Button.OnClickEvent += () => OnClick(info);
            button.SetSelected(false);
            _buttons.Add(info, button);
        }
    }

    public void Set(BodyPartType type) => Set(InfoOf(type));

    /// <summary>The chosen one again means none.</summary>
    public void Set(BodyPartInfo info)
    {
        BodyPartInfo next = info == Selected.Value ? NoneValue : info;
        foreach ((BodyPartInfo each, BodyPartShopButton button) in _buttons)
            button.SetSelected(each == next);
        if (next != Selected.Value)
            KeyEventHandler.instance.SetCloseEventHandler(next == NoneValue ? null : this);
        Selected.Value = next;
    }

    public void Enable(bool enable) => ButtonsContainer.Active = enable;

    /// <summary>Back to the whole figure first, and only then out of the shop.</summary>
    void ICloseEventHandler.CloseEvent() => Set(NoneValue);

    void OnClick(BodyPartInfo info)
    {
        Game.Analytics.LogEventFromParameters("UI_Click_BodyPartButton", new StatisticsParam("BodyPart", $"{info.Type}"));
        Set(info);
    }

    static BodyPartInfo InfoOf(BodyPartType type) => Assets.Get<BodyPartInfo>($"Configs/Skin/BodyParts/{type}")!;

    internal static BodyPartSelectPanel Build()
    {
        var panel = new BodyPartSelectPanel { ButtonTemplate = Assets.Get<Template>("Prefabs/UI/Shop/BodyPart")! };
        panel.ButtonsContainer = new("body parts") { panel, UiRect.At(Anchor.Right, new(66, 294), new(-14, 14)), new Column { Spacing = 10 } };
        return panel;
    }
}
