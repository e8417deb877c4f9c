namespace Mirevale.Ui.Screens.Kit;

/// <summary>Marks that come onto a card while it is looked at.</summary>
static class StampAnimation
{
    const float InitialScale = 1.6f;

    /// <summary>Large at first, and pressed down to its own size.</summary>
    public static Tween Stamp(this SceneObject mark, float seconds)
    {
        mark.Scale = new(InitialScale);
        return mark.TweenScale(Vector2.One, seconds).With(Ease.OutBack);
    }
}
