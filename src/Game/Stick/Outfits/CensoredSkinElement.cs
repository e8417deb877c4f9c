namespace Mirevale.Stick.Outfits;

/// <summary>Censors the hips of scantily clad figures. The censor bar always stays level.</summary>
public class CensoredSkinElement : Component
{
    const int SquaresOrder = 17,   // in front of the thighs, but behind anything hanging down from the chest
        BarOrder = 80;   // in front of everything

    SceneObject? _hips;

    public OutfitItem TargetOutfitItem;
    public TextVisual Text;

    public static SceneObject CreateFor(OutfitItem clothes, string sheet)
    {
        var element = new CensoredSkinElement { TargetOutfitItem = clothes, Text = new() { FontSize = 13, Bold = true, Align = TextAlign.Center, Color = Palette.Cream, Order = BarOrder + 1 } };
        return new("censored")
        {
            element,
            new SceneObject("squares") { new BluredQuad(), new SpriteVisual { Sprite = Assets.Get<Sprite>($"{sheet}#censored"), Order = SquaresOrder } },
            new SceneObject("bar") { new SpriteVisual { Sprite = Assets.Get<Sprite>($"{sheet}#censored-bar"), Order = BarOrder } },
            new SceneObject("text") { element.Text },
        };
    }

    protected override void OnCreated()
    {
        Text.Text = MFormat.Localize("label.censored");
        TargetOutfitItem.OnEquipEvent += (_, skeleton) => _hips = SUtils.GetLimb(skeleton, "spine0")!.GetTransform();
    }

    protected override void OnLateFrame()
    {
        if (_hips is null)
            return;
        Object.Position = _hips.Position;
        Object.Flipped ^= Object.Mirrored;
        Object.Angle = 0;
    }
}
