namespace Mirevale.Gameplay.Stages;

/// <summary>Builds what shows where a figure will fly.</summary>
static class AimParts
{
    /// <summary>In front of the figure.</summary>
    public const int Order = 150;

    public static SpriteVisual Arrow()
    {
        var arrow = new SpriteVisual { Sprite = Assets.Get<Sprite>("Props/aim#arrow"), Order = Order };
        _ = new SceneObject("picture") { arrow };
        return arrow;
    }
}
