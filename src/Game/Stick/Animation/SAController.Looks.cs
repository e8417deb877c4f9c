namespace Mirevale.Stick.Animation;

/// <summary>Handles the skeleton's colours, outline, sorting order and orientation.</summary>
public partial class SAController
{
    const string OutlineTag = "outline";
    const int OutlineDepth = 100;   // how far the outline is behind the sprites, in sorting orders

    /// <summary>The direction the skeleton faces if it doesn't belong to a figure.</summary>
    public MReactiveProperty<SOrientation> SelfOrienation { get; } = new(SOrientation.left);

    public void ShiftSortingOrder(int shift)
    {
        foreach (SpriteVisual sprite in GetAllSprites())
            sprite.Order += shift;
    }

    /// <summary>Sets the colour of all sprites and shows any that are hidden.</summary>
    public void ColorAllSprites(Color color)
    {
        foreach (SpriteVisual sprite in GetAllSprites())
            (sprite.Enabled, sprite.Color) = (true, color);
    }

    /// <summary>Draws an outline around the figure by adding an enlarged copy of each sprite behind all others. Replaces the previous outline.</summary>
    public void Outline(float scale)
    {
        foreach (ObjectTag tag in GetAllInChildren<ObjectTag>(includeInactive: true))
            if (tag.Tag == OutlineTag)
                tag.Object.Destroy();
        foreach (SpriteVisual sprite in GetAllSprites())
            sprite.Object.Add(new SceneObject(OutlineTag, scale: new(scale))
            {
                new ObjectTag { Tag = OutlineTag },
                new SpriteVisual { Sprite = sprite.Sprite, Color = sprite.Color, Enabled = sprite.Enabled, Order = sprite.Order - OutlineDepth },
            });
    }

    protected override void OnCreated() => SelfOrienation.OnChanged += (previous, next) =>
    {
        _log.Info($"OnOrientationChanged {previous} -> {next}");
        Object.Scale = Object.Scale with { X = MathF.Abs(Object.Scale.X) * SUtils.ToInt(next) };
    };

    List<SpriteVisual> GetAllSprites() => GetAllInChildren<SpriteVisual>(includeInactive: true);
}
