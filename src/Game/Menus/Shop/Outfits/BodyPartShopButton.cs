namespace Mirevale.Menus.Shop.Outfits;

/// <summary>Selects a body part. The shop zooms in on it and offers everything the player can wear there.</summary>
public class BodyPartShopButton : Component
{
    const float Size = 66;

    public MButton Button;
    public Image Icon;

    public void SetSelected(bool selected) => Button.SetBackgroundSprite(OutfitParts.GetSprite(selected ? "part-chosen" : "part"));

    [Template("Prefabs/UI/Shop/BodyPart")]
    static SceneObject Build()
    {
        var part = new BodyPartShopButton { Icon = new() { CatchesPointer = false } };
        part.Button = UiKit.Button(part, new("root") { new Image(), new SceneObject("icon") { UiRect.At(Anchor.Center, new(44)), part.Icon } }).Sized(Size, Size).AsSwitch();
        return part.Object;
    }
}
