using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Kit;

public static partial class UiKit
{
    /// <summary>In metres.</summary>
    static readonly Vector2 HealthbarSize = new(1.06f, 0.18f);

    /// <summary>Pieces side by side in a corner of the window, or at one of its sides.</summary>
    public static SceneObject Corner(Vector2 spot, params Element[] pieces) =>
        AddPieces(new("corner") { UiRect.Fill(24), new Row { Align = spot, Spacing = Gap } }, pieces);

    /// <summary>A number with its sign.</summary>
    public static SceneObject Counter(Image icon, Label text) =>
        AddPieces(new("counter") { PanelImage("counter"), new Row { Spacing = 8, Padding = new(14, 0, 20, 0) }, new LayoutSize(height: 48) }, [icon, text]);

    /// <summary>Comes wherever the player presses within the whole of the piece, and rests in its lower left corner. In an upright window it is smaller, as more buttons stand there.</summary>
    public static Joystick Joystick()
    {
        var joystick = new Joystick { disc = Round(180), dot = Round(72) };
        _ = new SceneObject("joystick")
        {
            UiRect.Fill(), new UiGroup(), joystick, new Image { Color = Color.Clear },
            new SceneObject("disc") { joystick.disc, new PortraitRect(Round(120)), StaticImage("UI/panel#touch") },
            new SceneObject("dot") { joystick.dot, new PortraitRect(Round(48)), StaticImage("UI/panel#touch-pressed") },
        };
        return joystick;

        static UiRect Round(float size) => new() { AnchorLow = Anchor.BottomLeft, AnchorHigh = Anchor.BottomLeft, Pivot = Anchor.Center, Extra = new(size), Shift = new(24 + size / 2) };
    }

    /// <summary>Floats above what it belongs to.</summary>
    public static WorldHealthbar Healthbar(SceneObject target, Vector2 offset)
    {
        const float rim = 0.04f;
        const int order = 200;
        SpriteVisual ground = Capsule(HealthbarSize, Palette.Ink, order), fill = Capsule(HealthbarSize - new Vector2(2 * rim), Palette.Crimson, order + 1);
        fill.Object.LocalPosition = new(rim, -rim);
        var bar = new WorldHealthbar { followTarget = target, followOffset = offset, belowSpriteRenderer = ground, aboveSpriteRenderer = fill };
        _ = new SceneObject("Healthbar") { bar, new SceneObject("bar", at: HealthbarSize * new Vector2(-0.5f, 0.5f)) { ground.Object, fill.Object } };
        return bar;
    }

    /// <summary>A round picture of which a slice is shown.</summary>
    public static SpriteRadialFill RadialFill(string picture)
    {
        var visual = new SpriteVisual { Sprite = Sprite(picture), Shader = Assets.Get<Shader>("FX/RadialFill") };
        var slice = new SpriteRadialFill { SpriteRend = visual };
        _ = new SceneObject("slice") { visual, slice };
        return slice;
    }

    /// <summary>In the world, with its pivot in the upper left corner.</summary>
    static SpriteVisual Capsule(Vector2 size, Color color, int order)
    {
        Sprite sprite = Sprite("UI/panel#tag");
        float scale = size.Y / (sprite.Size.Y / Engine.Sprite.UnitsPerMetre);
        var visual = new SpriteVisual { Sprite = sprite, Mode = SpriteMode.Sliced, Size = size / scale, Color = color, Order = order };
        _ = new SceneObject("capsule", scale: new(scale)) { visual };
        return visual;
    }
}
