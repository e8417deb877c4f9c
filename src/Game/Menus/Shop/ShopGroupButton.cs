using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Menus.Shop;

/// <summary>Opens a group of the shop. The open one is wide enough for its name.</summary>
public class ShopGroupButton : SelectableTabBase
{
    const float SizeShrinked = 74, FadeTime = 0.08f, SmoothTime = 0.05f;

    public Image Icon;
    public LocalizedText Name;
    public UiGroup NameGroup;
    public LayoutSize Size;
    public UINotificationDrawer Notification;

    float _sizeVelocity;
    bool _isHighlighted;

    public ShopGroupInfo Info { get; private set; }

    float TargetSize => _isHighlighted ? SizeShrinked + Name.Text.Width + 8 : SizeShrinked;

    public void Init(ShopGroupInfo info)
    {
        (Info, Icon.Sprite, Name.Key) = (info, info.Icon, info.LocalizationKey);
        Name.LocalizeText();
        EnableHighlight(false);
        Size.Wanted = Size.Wanted with { X = SizeShrinked };
    }

    /// <summary>How many of its things the player hasn't looked at yet.</summary>
    public void Draw()
    {
        int count = EconomyManager.Inst.NewProductsCount([Info.Type]);
        Notification.Draw(count > 0, $"{count}");
    }

    public void EnableHighlight(bool enable)
    {
        _isHighlighted = enable;
        Select(enable);
        Tween.Stop(NameGroup);
        Name.Object.Active = enable;
        NameGroup.Alpha = 0;
        if (enable)
            Tween.Value(NameGroup, 0, 1, FadeTime, alpha => NameGroup.Alpha = alpha).InRealTime();
    }

    protected override void OnFrame()
    {
        float width = Size.Wanted.X;
        if (MathF.Abs(width - TargetSize) > 0.1f)
            Size.Wanted = Size.Wanted with { X = Smooth.Damp(ref _sizeVelocity, width, TargetSize, SmoothTime, Clock.RealDelta) };
    }

    [Template("Prefabs/UI/Shop/Group")]
    static SceneObject Build()
    {
        Label name = Make.Line("Shop.Title");
        name.Shortens = false;   // it is seen only where it has room, or soon will
        var tab = new ShopGroupButton { Icon = Make.Picture(32), Name = name.Get<LocalizedText>()!, NameGroup = new(), Notification = Make.Badge() };
        name.Object.Add(tab.NameGroup);
        SceneObject whole = Make.Tab(tab, name, tab.Icon).Sized(height: 56).With(tab.Notification);
        tab.Size = whole.Get<LayoutSize>()!;
        return whole;
    }
}
