using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop.Outfits;

/// <summary>A card for one of the player's own outfits, or for creating a new one.</summary>
public class CustomSkinShopButton : Component
{
    const float Height = 176, MinWidth = 200;

    public MButton Button;
    public Image Icon;
    public Label Text;
    public SceneObject EquippedRoot;   // marks the outfit the player is wearing
    public SceneObject ExistingSkinRoot, NewRoot;

    CustomSkinController? _skin;

    public void Draw(CustomSkinController? skin)
    {
        _skin = skin;
        bool isNew = skin == null, isEquipped = !isNew && skin == CustomSkinsPanel.SelectedSkinController;
        (NewRoot.Active, ExistingSkinRoot.Active, EquippedRoot.Active) = (isNew, !isNew, isEquipped);
        Button.SetBackgroundSprite(OutfitParts.GetSprite(isNew ? "new" : isEquipped ? "card-chosen" : "card"));
        Icon.Texture = skin?.PreviewTexture;
        skin?.Load().Forget();
        Text.Text = RichText.Escape(skin?.Model.Name ?? "");
    }

    /// <summary>Creates a list of outfits, in which null stands for a new one.</summary>
    internal static VirtualList<CustomSkinController?> CreateList(Action<CustomSkinController?> onClick)
    {
        VirtualList<CustomSkinController?> list = UiKit.VirtualList(() => CreateRow(onClick), Height);
        list.TileWidth = MinWidth;
        return list;
    }

    static ListRow<CustomSkinController?> CreateRow(Action<CustomSkinController?> onClick)
    {
        CustomSkinShopButton card = Build();
        card.Button.OnClickEvent += () => onClick(card._skin);
        return new(card, card.Draw);
    }

    static CustomSkinShopButton Build()
    {
        Label createText = UiKit.Line("CustomSkin.New").Centered();
        var card = new CustomSkinShopButton { Icon = UiKit.CoverImage(), Text = UiKit.Line().Centered(), EquippedRoot = ShopParts.CreateMark("tick", 36) };
        (card.Text.FontSize, createText.FontSize, createText.Color) = (20, 20, Palette.Muted);
        card.Button = UiKit.Button(card, new("root")
        {
            new Image { Mode = ImageMode.Sliced },
            (card.ExistingSkinRoot = new("own")
            {
                new SceneObject("frame") { UiRect.Fill(new Insets(10, 46, 10, 10)), card.Icon.Object },
                new SceneObject("name") { UiRect.Along(Anchor.Bottom, 52, inset: 14), card.Text.Object },
            }),
            (card.NewRoot = new("new")
            {
                new SceneObject("plus") { UiRect.At(Anchor.Center, new(56), new(0, 18)), new Image { Sprite = OutfitParts.GetSprite("plus"), CatchesPointer = false } },
                new SceneObject("name") { UiRect.Along(Anchor.Bottom, 64, inset: 14), createText.Object },
            }),
            card.EquippedRoot,
        });
        return card;
    }
}
