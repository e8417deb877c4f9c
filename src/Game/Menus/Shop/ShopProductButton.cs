using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Hud;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>A product's card in the shop, with its price or how to earn it. Equipped products are marked with a tick.</summary>
public class ShopProductButton : Component
{
    const float LockedAlpha = 0.45f;

    public MButton Button;
    public Image Icon;
    public UiGroup IconGroup;
    public Label Text;   // the price, or how to earn the product
    public SceneObject TextRoot;
    public SceneObject LockRoot;
    public SceneObject EquippedRoot;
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
        bool mustBeEarned = isLocked && !EconomyManager.Inst.IsForSale(info);
        Button.BackgroundImage!.Sprite = Assets.Get<Sprite>($"Menus/shop#{(info.Rarity == Rarity.None ? Rarity.Common : info.Rarity)}");
        (Icon.Sprite, IconGroup.Alpha, LockRoot.Active) = (info.Icon, mustBeEarned ? LockedAlpha : 1, mustBeEarned);
        Text.Text = !isLocked ? "" : mustBeEarned ? GetRequirementText(info).SizePercent(80) : GetPriceText(info, data);
        TextRoot.Active = Text.Text != "";
        Icon.Object.Active = info.Icon != null;
        PlaceIcon();
        UpdateIsNew();
    }

    public void SetSelected(bool selected, bool isEquipped, int selectedIndex, int selectedCount)
    {
        if (isEquipped && !EquippedRoot.Active)
            PlayEquipAnimation();
        (OutlineRoot.Active, EquippedRoot.Active) = (selected, isEquipped);
        IndexText.Text = isEquipped && selectedCount > 1 ? $"#{selectedIndex + 1}" : "";
    }

    public void UpdateIsNew() => NewRoot.Active = _data.IsNew;

    /// <summary>Returns what the player has to do to earn a product that can't be bought.</summary>
    internal static string GetRequirementText(ProductInfo info) => info.UnlockRequirement?.Check().Message ?? MFormat.Localize(info.UnlockMessageLKey);

    protected override void OnCreated() => Button.OnClickEvent += () =>
    {
        Tween.Complete(Icon.Object);
        Icon.Object.PunchScale(new(0.12f), 0.25f, vibrato: 6);
        OnClickEvent?.Invoke();
    };

    void PlayEquipAnimation()
    {
        Tween.Stop(EquippedRoot);
        EquippedRoot.Stamp(0.3f).InRealTime();
    }

    /// <summary>Positions the icon above the price. Outfits are larger and touch the price, as if the figure stood behind a counter.</summary>
    void PlaceIcon()
    {
        UiRect rect = Icon.Get<UiRect>()!;
        (Vector2 low, Vector2 high) = Info is SkinInfo ? (new Vector2(3, 4), new Vector2(-3, 4)) : (new(10, 12), new(-10, -12));
        (rect.OffsetLow, rect.OffsetHigh) = (TextRoot.Active ? low with { Y = 32 } : low, high);
    }

    /// <summary>Returns the price in every accepted currency, in red where the player can't afford it.</summary>
    static string GetPriceText(ProductInfo info, ProductData data) => string.Join(" / ", EconomyManager.Inst.GetPaymentOptions(info.Price)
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
        UiRect textRect = UiRect.Along(Anchor.Bottom, 28, inset: 10);
        textRect.Shift = new(0, 10);
        card.Button = UiKit.Button(card, new("root")
        {
            ShopParts.CreateBackground("Common"),
            (card.OutlineRoot = new("selection", active: false) { ShopParts.CreateBackground("chosen") }),
            new SceneObject("icon") { UiRect.Fill(new Insets(10, 12, 10, 12)), card.IconGroup, card.Icon },
            (card.TextRoot = new("text") { textRect, ShopParts.CreateBackground("price"), new Column { Padding = new(2, 3) }, new FitContent { Width = false }, card.Text.Object }),
            (card.LockRoot = new("lock") { UiRect.At(Anchor.TopRight, new(30), new(-6, -6)), UiKit.Icon("lock", 30).Object }),
            (card.EquippedRoot = ShopParts.CreateMark("tick", 36)),
            (card.NewRoot = ShopParts.CreateMark("new", 28)),
            new SceneObject("index") { UiRect.At(Anchor.TopLeft, new(40, 24), new(12, -10)), card.IndexText.Object },
        }).AsSwitch();   // a second click takes off an equipped stunt
        return card.Button.Object.Tagged("ProductButton_");
    }
}
