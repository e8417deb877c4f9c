using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.LevelObjects.Props;

namespace Mirevale.Menus.Props;

/// <summary>A prop the player can choose. Shows its name if they own it, or its price if they don't.</summary>
public class PropShopButton : Component
{
    const float LockedAlpha = 0.5f;

    public MButton Button;
    public Image Icon;
    public UiGroup IconCanvasGroup;
    public Label NameText;
    public Label PriceText;
    public SceneObject LockedRoot;
    public SceneObject SelectedRoot;
    public SceneObject NewRoot;

    public event Action? OnClickEvent;

    public void Draw(PropSO prop, ProductData data, Currency? price, bool isSelected)
    {
        bool isUnlocked = data.State == ShopProductState.Unlocked;
        (Icon.Sprite, Icon.Color, IconCanvasGroup.Alpha) = (prop.Icon, prop.Color, isUnlocked ? 1 : LockedAlpha);
        NameText.Text = MFormat.Localize(prop.ProductNameLKey);
        PriceText.Text = price != null ? MFormat.ProductPrice(price, data) : MFormat.Localize("PropsScreen.FromDuck");
        (NameText.Object.Active, PriceText.Object.Active) = (isUnlocked, !isUnlocked);
        (LockedRoot.Active, SelectedRoot.Active, NewRoot.Active) = (!isUnlocked, isSelected, data.IsNew);
    }

    /// <summary>Shakes the lock to show that the prop can't be bought.</summary>
    public void ShakeLock()
    {
        Tween.Complete(LockedRoot);
        LockedRoot.PunchAngle(40, 0.3f);
        UIMisc.Instance.PlayErrorSound();
    }

    protected override void OnCreated() => Button.OnClickEvent += () => OnClickEvent?.Invoke();

    internal static SceneObject Build()
    {
        var prop = new PropShopButton { Icon = UiKit.Picture(72).Growing(), IconCanvasGroup = new(), NameText = UiKit.Body().Centered(), PriceText = UiKit.Body().Centered(), SelectedRoot = UiKit.SelectionHighlight(), NewRoot = UiKit.NewBadge() };
        prop.Icon.Object.Add(prop.IconCanvasGroup);
        prop.LockedRoot = new("locked") { UiRect.At(Anchor.TopRight, new(32), new(-8, -8)).Floating(), UiKit.Icon("lock", 32).Object };
        prop.Button = UiKit.CardButton(prop, prop.SelectedRoot, prop.Icon, prop.NameText, prop.PriceText, prop.LockedRoot, prop.NewRoot);
        return prop.Button.Object;
    }
}
