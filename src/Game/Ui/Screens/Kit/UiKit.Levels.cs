namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    static readonly Vector2 HealthbarSize = new(1.06f, 0.18f);   // metres

    /// <summary>Creates a row of elements in a corner of the window or in the middle of one of its edges.</summary>
    public static SceneObject Corner(Vector2 anchor, params UiElement[] elements) =>
        AddElements(new("corner") { UiRect.Fill(24), new Row { Align = anchor, Spacing = Gap } }, elements);

    /// <summary>Creates an icon with a number next to it.</summary>
    public static SceneObject Counter(Image icon, Label text) =>
        AddElements(new("counter") { PanelImage("counter"), new Row { Spacing = 8, Padding = new(14, 0, 20, 0) }, new LayoutSize(height: 48) }, [icon, text]);

    /// <summary>Creates a joystick that appears wherever the player touches its area.</summary>
    public static Joystick Joystick()
    {
        var joystick = new Joystick { disc = CreateCircle(120), dot = CreateCircle(48) };
        _ = new SceneObject("joystick")
        {
            UiRect.Fill(), new UiGroup(), joystick, new Image { Color = Color.Clear },
            new SceneObject("disc") { joystick.disc, StaticImage("UI/panel#touch") },
            new SceneObject("dot") { joystick.dot, StaticImage("UI/panel#touch-pressed") },
        };
        return joystick;

        static UiRect CreateCircle(float size) => new() { AnchorLow = Anchor.BottomLeft, AnchorHigh = Anchor.BottomLeft, Pivot = Anchor.Center, ExtraSize = new(size), Shift = new(24 + size / 2) };
    }

    /// <summary>Creates a health bar that floats above its target.</summary>
    public static WorldHealthbar Healthbar(SceneObject target, Vector2 offset)
    {
        const float rim = 0.04f;
        const int order = 200;
        SpriteVisual background = CreateCapsule(HealthbarSize, Palette.Ink, order), fill = CreateCapsule(HealthbarSize - new Vector2(2 * rim), Palette.Crimson, order + 1);
        fill.Object.LocalPosition = new(rim, -rim);
        var bar = new WorldHealthbar { followTarget = target, followOffset = offset, belowSpriteRenderer = background, aboveSpriteRenderer = fill };
        _ = new SceneObject("Healthbar") { bar, new SceneObject("bar", position: HealthbarSize * new Vector2(-0.5f, 0.5f)) { background.Object, fill.Object } };
        return bar;
    }

    /// <summary>Creates a round sprite that can be partially filled, like a pie chart.</summary>
    public static SpriteRadialFill RadialFill(string path)
    {
        var visual = new SpriteVisual { Sprite = Sprite(path), Shader = Assets.Get<Shader>("FX/RadialFill") };
        var radialFill = new SpriteRadialFill { SpriteRend = visual };
        _ = new SceneObject("slice") { visual, radialFill };
        return radialFill;
    }

    /// <summary>Creates a capsule in the scene, with its pivot in the upper left corner.</summary>
    static SpriteVisual CreateCapsule(Vector2 size, Color color, int order)
    {
        Sprite sprite = Sprite("UI/panel#tag");
        float scale = size.Y / (sprite.Size.Y / Engine.Sprite.UnitsPerMetre);
        var visual = new SpriteVisual { Sprite = sprite, Mode = SpriteMode.Sliced, Size = size / scale, Color = color, Order = order };
        _ = new SceneObject("capsule", scale: new(scale)) { visual };
        return visual;
    }
}
