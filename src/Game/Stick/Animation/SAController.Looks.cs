namespace Mirevale.Stick.Animation;

/// <summary>How the skeleton is drawn, apart from its pose.</summary>
public partial class SAController
{
    const string OutlineTag = "outline";
    const int OutlineDepth = 100;

    /// <summary>Where a skeleton without a figure faces.</summary>
    public MReactiveProperty<SOrientation> SelfOrienation { get; } = new(SOrientation.left);

    public void ShiftSortingOrder(int shift)
    {
        foreach (SpriteVisual sprite in GetAllSprites())
            sprite.Order += shift;
    }

    /// <summary>Shows what was hidden, too.</summary>
    public void ColorAllSprites(Color color)
    {
        foreach (SpriteVisual sprite in GetAllSprites())
            (sprite.Enabled, sprite.Color) = (true, color);
    }

    /// <summary>Draws everything once more behind itself, so many times as large.</summary>
    public void Outline(float size)
    {
        foreach (ObjectTag tag in GetAllInChildren<ObjectTag>(includeInactive: true))
            if (tag.Tag == OutlineTag)
                tag.Object.Destroy();
        foreach (SpriteVisual sprite in GetAllSprites())
            sprite.Object.Add(new SceneObject(OutlineTag, scale: new(size))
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
