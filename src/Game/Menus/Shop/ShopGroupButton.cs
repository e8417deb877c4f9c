using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Shop;

/// <summary>Opens a group of products. Only the selected button shows its name. The buttons never move, so players can find them again.</summary>
public class ShopGroupButton : SelectableTabBase
{
    const float Width = 96, Height = 60, IconSize = 30, NameHeight = 20, FadeTime = 0.08f, SmoothTime = 0.05f;

    public Image Icon;
    public LocalizedText Name;
    public UiGroup NameGroup;
    public LayoutSize NameSize;   // the space for the name, which pushes up the icon as it grows
    public UINotificationDrawer Notification;

    float _targetHeight, _heightVelocity;

    public ShopGroupInfo Info { get; private set; }

    public void Init(ShopGroupInfo info)
    {
        (Info, Icon.Sprite) = (info, info.Icon);
        Name.SetKey(info.LocalizationKey);
        EnableHighlight(false);
    }

    /// <summary>Updates the badge, which counts products the player hasn't looked at yet.</summary>
    public void Draw()
    {
        int count = EconomyManager.Inst.NewProductsCount([Info.Type]);
        Notification.Draw(count > 0, $"{count}");
    }

    public void EnableHighlight(bool enable)
    {
        _targetHeight = enable ? NameHeight : 0;
        Select(enable);
        Tween.Stop(NameGroup);
        NameGroup.TweenAlpha(enable ? 1 : 0, FadeTime).InRealTime();
    }

    protected override void OnFrame()
    {
        float height = NameSize.Preferred.Y;
        if (MathF.Abs(height - _targetHeight) > 0.1f)
            NameSize.Preferred = NameSize.Preferred with { Y = DampedSpring.MoveTowards(ref _heightVelocity, height, _targetHeight, SmoothTime, Clock.RealDelta) };
    }

    [Template("Prefabs/UI/Shop/Group")]
    static SceneObject Build()
    {
        Label name = UiKit.Caption("Shop.Title").Centered();
        var tab = new ShopGroupButton { Icon = UiKit.Picture(IconSize), Name = name.Get<LocalizedText>()!, NameGroup = new() { Alpha = 0 }, NameSize = new(height: 0), Notification = UiKit.Badge() };
        name.Object.Add(tab.NameGroup);
        name.Object.Add(tab.NameSize);
        SceneObject button = UiKit.Tab(tab).Sized(Width, Height).With(tab.Notification), root = tab.Common.Button.Root.Object;
        root.Get<Row>()!.Padding = new(6, 0);
        root.Add(new SceneObject("content") { new Column { Align = Anchor.Center }, tab.Icon.Object, name.Object }.Growing());
        (TabStyle style, name.Color) = (button.Get<TabStyle>()!, Palette.Cream);
        (style.Name, style.Icon) = (name, tab.Icon);
        return button;
    }
}
