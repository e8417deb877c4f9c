namespace Mirevale.Ui.Screens.Kit;

static class StampAnimation
{
    const float InitialScale = 1.6f;

    /// <summary>Animates a mark as if it were being stamped onto a card.</summary>
    public static Tween Stamp(this SceneObject mark, float duration)
    {
        mark.Scale = new(InitialScale);
        return mark.TweenScale(Vector2.One, duration).With(Ease.OutBack);
    }
}
