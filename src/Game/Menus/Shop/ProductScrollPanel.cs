namespace Mirevale.Menus.Shop;

/// <summary>A carousel of products. Glides until the selected one is in the middle.</summary>
public class ProductScrollPanel : ContainerDrawerBase<ProductScrollItem, ProductScrollItemDrawer>
{
    internal const float ItemSize = 108;

    const float Width = 400,
        MinWidth = 236;   // narrow windows show less of the products beside the selected one
    const float ItemSpacing = 104,
        ScrollSpeed = 15;   // fraction of the remaining distance per second
    const float SmallScale = 0.66f, FaintAlpha = 0.6f;   // for products that aren't selected
    const float FadeDistance = 20;   // products fade out this close to the ends

    public List<ScrollButton> ScrollButtons;

    float _position;

    public int Index { get; private set; }   // the selected product

    public int MaxIndex => Math.Max(0, Drawers.Count - 1);
    public ProductScrollItem? CurrentItem => Index < Drawers.Count ? Drawers[Index].Data : null;

    /// <summary>Raised when the player selects a different product.</summary>
    public event Action<ProductScrollItem>? OnProductChanged;

    /// <summary>Selects the first product that matches, if there is one.</summary>
    public void SetIndexFromItem(Predicate<ProductScrollItem> predicate)
    {
        Index = Drawers.Index().Where(each => predicate(each.Item.Data)).Select(static each => each.Index).FirstOrDefault(Index);
        UpdateButtons();
    }

    protected override void OnInit()
    {
        foreach (ScrollButton each in ScrollButtons)
            each.Button.OnClickEvent += () => SelectProduct(GetTargetIndex(each));
    }

    protected override void OnDraw(List<ProductScrollItem> items)
    {
        Index = Math.Min(Index, MaxIndex);
        UpdateButtons();
    }

    protected override void OnDrawItem(int index, ProductScrollItem item, ProductScrollItemDrawer drawer) => drawer.Button.OnClickEvent += () => SelectProduct(index);

    protected override void OnFrame()
    {
        _position = float.Lerp(_position, -ItemSpacing * Index, Math.Clamp(ScrollSpeed * Clock.RealDelta, 0, 1));
        float halfWidth = Container.Size.X / 2;
        foreach ((int i, ItemDrawEntry entry) in Drawers.Index())
        {
            float x = ItemSpacing * i + _position, nearness = 1 - Math.Min(MathF.Abs(x) / ItemSpacing, 1);
            entry.Drawer.Root.Shift = new(x, 0);
            entry.Drawer.Object.Scale = new(float.Lerp(SmallScale, 1, nearness));
            entry.Drawer.Group.Alpha = float.Lerp(FaintAlpha, 1, nearness) * Math.Clamp((halfWidth - MathF.Abs(x)) / FadeDistance, 0, 1);
        }
    }

    void SelectProduct(int index)
    {
        if (index == Index)
            return;
        Index = index;
        UpdateButtons();
        OnProductChanged?.Invoke(Drawers[index].Data);
    }

    void UpdateButtons()
    {
        foreach (ScrollButton each in ScrollButtons)
            each.Button.SetInteractiable(GetTargetIndex(each) != Index);
    }

    int GetTargetIndex(ScrollButton button) => Math.Clamp(Index + button.Direction, 0, MaxIndex);

    internal static ProductScrollPanel Build()
    {
        var panel = new ProductScrollPanel { Root = UiRect.Fill(), Container = UiRect.Fill(), DrawerTemplate = Assets.Get<Template>("Prefabs/UI/Shop/StripItem")! };
        MButton backButton = UiKit.IconButton("next").PressedBy(InputAction.Left), nextButton = UiKit.IconButton("next").PressedBy(InputAction.Right);
        backButton.Icon!.Object.LocalAngle = 180;
        panel.ScrollButtons = [new(backButton, -1), new(nextButton, 1)];
        _ = new SceneObject("strip")
        {
            panel, panel.Root, new LayoutSize(Width, ItemSize) { Min = new(MinWidth, ItemSize) }, new Row(),
            backButton.Object,
            new SceneObject("pictures")
            {
                new LayoutSize(0, ItemSize) { Flexible = 1 }, new ClipRect(), new Image { Color = Color.Clear },
                new SceneObject("frame") { UiRect.At(Anchor.Center, new(ItemSize)), ShopParts.CreateBackground("current") },
                new SceneObject("items") { panel.Container },
            },
            nextButton.Object,
        };
        return panel;
    }
}
