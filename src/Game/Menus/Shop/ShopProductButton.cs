using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Hud;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>A card of the shop: the thing, what it costs or asks for, and whether the player has it with him.</summary>
public class ShopProductButton : Component
{
    const float LockedAlpha = 0.45f;

    public MButton Button;
    public Image Icon;
    public UiGroup IconGroup;

    /// <summary>The price, or what the player has to do for it.</summary>
    public Label Text;
    public SceneObject TextRoot;
    public SceneObject LockRoot;
    public SceneObject EquipedRoot;
    public SceneObject OutlineRoot;
    public SceneObject NewRoot;
    public Label IndexText;

    ProductData _data;

    public ProductInfo Info { get; private set; }

    public event Action? OnClickEvent;

    public void Draw(ProductInfo info, ProductData data)
    {
        (Info, _data) = (info, data);
        bool isLocked = data.State == ShopProductState.Locked;
        bool isEarned = isLocked && !EconomyManager.Inst.IsForSale(info);
        Button.BackgroundImage!.Sprite = Assets.Get<Sprite>($"Menus/shop#{(info.Rarity == Rarity.None ? Rarity.Common : info.Rarity)}");
        (Icon.Sprite, IconGroup.Alpha, LockRoot.Active) = (info.Icon, isEarned ? LockedAlpha : 1, isEarned);
        Text.Text = !isLocked ? "" : isEarned ? GetRequirementText(info).SizePercent(70) : PriceOf(info, data);
        TextRoot.Active = Text.Text != "";
        Icon.Object.Active = info.Icon != null;
        PlaceIcon();
        UpdateIsNew();
    }

    public void SetSelected(bool selected, bool isEquiped, int selectedIndex, int selectedCount)
    {
        if (isEquiped && !EquipedRoot.Active)
            PlayEquipped();
        (OutlineRoot.Active, EquipedRoot.Active) = (selected, isEquiped);
        IndexText.Text = isEquiped && selectedCount > 1 ? $"#{selectedIndex + 1}" : "";
    }

    public void UpdateIsNew() => NewRoot.Active = _data.IsNew;

    /// <summary>What the player has to do for something that no money buys.</summary>
    internal static string GetRequirementText(ProductInfo info) => info.UnlockRequirement?.Check().Message ?? MFormat.Localize(info.UnlockMessageLKey);

    protected override void OnCreated() => Button.OnClickEvent += () =>
    {
        Tween.Complete(Icon.Object);
        Icon.Object.PunchScale(new(0.12f), 0.25f, vibrato: 6);
        OnClickEvent?.Invoke();
    };

    /// <summary>He has it with him from now on.</summary>
    void PlayEquipped()
    {
        Tween.Stop(EquipedRoot);
        EquipedRoot.Stamp(0.3f).InRealTime();
    }

    /// <summary>Who wears an outfit looks over its price, as over a counter; all else stands above it.</summary>
    void PlaceIcon()
    {
        UiRect rect = Icon.Get<UiRect>()!;
        (Vector2 low, Vector2 high) = Info is SkinInfo ? (new Vector2(3, 4), new Vector2(-3, 4)) : (new(10, 12), new(-10, -12));
        (rect.OffsetLow, rect.OffsetHigh) = (TextRoot.Active ? low with { Y = 32 } : low, high);
    }

    /// <summary>Red is what the player can't pay yet.</summary>
    static string PriceOf(ProductInfo info, ProductData data) => string.Join(" / ", EconomyManager.Inst.Offered(info.Price)
        .OrderBy(static currency => currency.GetComparableValue())
        .Select(currency => EconomyManager.Inst.CanBuy(currency, out _) ? MFormat.ProductPrice(currency, data) : MFormat.ProductPrice(currency, data).Color(Palette.Error)));

    [Template("Prefabs/UI/Shop/Product")]
    internal static SceneObject Build()
    {
        var card = new ShopProductButton
        {
            Icon = new() { KeepsAspect = true, CatchesPointer = false },
            IconGroup = new(),
            Text = UiKit.Line().Wrapped().Centered(),
            IndexText = UiKit.Line(),
        };
        card.Text.FontSize = card.IndexText.FontSize = 17;
        UiRect textPlace = UiRect.Along(Anchor.Bottom, 28, fromEnds: 10);
        textPlace.Shift = new(0, 10);
        card.Button = UiKit.Button(card, new("root")
        {
            ShopParts.Plate("Common"),
            (card.OutlineRoot = new("chosen", active: false) { ShopParts.Plate("chosen") }),
            new SceneObject("icon") { UiRect.Fill(new Insets(10, 12, 10, 12)), card.IconGroup, card.Icon },
            (card.TextRoot = new("text") { textPlace, ShopParts.Plate("price"), new Column { Padding = new(6, 3) }, new FitContent { Width = false }, card.Text.Object }),
            (card.LockRoot = new("lock") { UiRect.At(Anchor.TopRight, new(30), new(-6, -6)), UiKit.Icon("lock", 30).Object }),
            (card.EquipedRoot = ShopParts.Mark("tick", 36)),
            (card.NewRoot = ShopParts.Mark("new", 28)),
            new SceneObject("index") { UiRect.At(Anchor.TopLeft, new(40, 24), new(12, -10)), card.IndexText.Object },
        });
        return card.Button.Object.Tagged("ProductButton_");
    }
}
