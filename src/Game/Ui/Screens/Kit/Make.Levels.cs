namespace Mirevale.Ui.Screens.Kit;

public static partial class Make
{
    /// <summary>In metres.</summary>
    static readonly Vector2 HealthbarSize = new(1.06f, 0.18f);

    /// <summary>Pieces side by side in a corner of the window, or at one of its sides.</summary>
    public static SceneObject Corner(Vector2 spot, params Element[] pieces) =>
        Fill(new("corner") { UiRect.Fill(24), new Row { Align = spot, Spacing = Gap } }, pieces);

    /// <summary>A number with its sign.</summary>
    public static SceneObject Counter(Image icon, Label text) =>
        Fill(new("counter") { Plate("counter"), new Row { Spacing = 8, Padding = new(14, 0, 20, 0) }, new LayoutSize(height: 48) }, [icon, text]);

    /// <summary>Comes wherever the player presses within the whole of the piece, and rests in its lower left corner.</summary>
    public static Joystick Joystick()
    {
        var joystick = new Joystick { disc = UiRect.At(Spot.BottomLeft, new(180, 180), new(24, 24)), dot = UiRect.At(Spot.BottomLeft, new(72, 72)) };
        joystick.disc.Pivot = joystick.dot.Pivot = Spot.Center;
        joystick.disc.Shift = new(114, 114);
        _ = new SceneObject("joystick")
        {
            UiRect.Fill(), new UiGroup(), joystick, new Image { Color = Color.Clear },
            new SceneObject("disc") { joystick.disc, Drawing("UI/panel#touch") }, new SceneObject("dot") { joystick.dot, Drawing("UI/panel#touch-pressed") },
        };
        return joystick;
    }

    /// <summary>Floats above what it belongs to.</summary>
    public static WorldHealthbar Healthbar(SceneObject target, Vector2 offset, Color color)
    {
        const float rim = 0.04f;
        const int order = 200;
        SpriteVisual ground = Capsule(HealthbarSize, Paint.Ink, order), fill = Capsule(HealthbarSize - new Vector2(2 * rim), color, order + 1);
        fill.Object.LocalPosition = new(rim, -rim);
        var bar = new WorldHealthbar { followTarget = target, followOffset = offset, belowSpriteRenderer = ground, aboveSpriteRenderer = fill };
        _ = new SceneObject("Healthbar") { bar, new SceneObject("bar", at: HealthbarSize * new Vector2(-0.5f, 0.5f)) { ground.Object, fill.Object } };
        return bar;
    }

    /// <summary>A round picture of which a slice is shown.</summary>
    public static SpriteRadialFill Slice(string picture)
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
        float scale = size.Y / (sprite.Size.Y / 100);
        var visual = new SpriteVisual { Sprite = sprite, Mode = SpriteMode.Sliced, Size = size / scale, Color = color, Order = order };
        _ = new SceneObject("capsule", scale: new(scale)) { visual };
        return visual;
    }
}
