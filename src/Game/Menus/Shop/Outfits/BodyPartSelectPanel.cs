using Mirevale.Economy.Products;
using Mirevale.Services.Analytics;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop.Outfits;

/// <summary>The buttons beside the figure that select a body part to dress, from head to foot.</summary>
public class BodyPartSelectPanel : Component, ICloseEventHandler
{
    public SceneObject ButtonsContainer;
    public Template ButtonTemplate;

    readonly Dictionary<BodyPartInfo, BodyPartShopButton> _buttons = [];

    public MReactiveProperty<BodyPartInfo> Selected { get; } = new(NoneValue);   // NoneValue if no part is selected

    public bool IsAnySelected => Selected.Value != NoneValue;

    static BodyPartInfo NoneValue => GetInfo(BodyPartType.None);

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

    public void Set(BodyPartType type) => Set(GetInfo(type));

    /// <summary>Selects a body part, or deselects it if it's already selected.</summary>
    public void Set(BodyPartInfo info)
    {
        BodyPartInfo selection = info == Selected.Value ? NoneValue : info;
        foreach ((BodyPartInfo bodyPart, BodyPartShopButton button) in _buttons)
            button.SetSelected(bodyPart == selection);
        if (selection != Selected.Value)
            KeyEventHandler.instance.SetCloseEventHandler(selection == NoneValue ? null : this);
        Selected.Value = selection;
    }

    public void Enable(bool enable) => ButtonsContainer.Active = enable;

    /// <summary>Returns to the whole figure when the player presses Escape. The next press closes the shop.</summary>
    void ICloseEventHandler.CloseEvent() => Set(NoneValue);

    void OnClick(BodyPartInfo info)
    {
        Game.Analytics.LogEventFromParameters("UI_Click_BodyPartButton", new StatisticsParam("BodyPart", $"{info.Type}"));
        Set(info);
    }

    static BodyPartInfo GetInfo(BodyPartType type) => Assets.Get<BodyPartInfo>($"Configs/Skin/BodyParts/{type}")!;

    internal static BodyPartSelectPanel Build()
    {
        var panel = new BodyPartSelectPanel { ButtonTemplate = Assets.Get<Template>("Prefabs/UI/Shop/BodyPart")! };
        panel.ButtonsContainer = new("body parts") { panel, UiRect.At(Anchor.Right, new(66, 294), new(-14, 14)), new Column { Spacing = 10 } };
        return panel;
    }
}
