namespace Mirevale.Menus.Campaign;

/// <summary>Animates a lost heart. Once it has broken in the health bar, it falls and bounces off its target.</summary>
static class FallingHeart
{
    const float BreakTime = 0.45f, FallTime = 0.5f, BounceTime = 0.6f;   // seconds, real time
    const float Size = 44;

    /// <summary>Drops a heart from one position to another, both in pixels. Calls <paramref name="onLanded"/> when it lands.</summary>
    public static void Drop(SceneObject overlay, Vector2 from, Vector2 to, Action onLanded)
    {
        var image = new Image { Sprite = Assets.Get<Sprite>("Menus/campaign-signs#heart-lost"), KeepsAspect = true, CatchesPointer = false, Enabled = false };
        SceneObject heart = overlay.Add(new SceneObject("heart") { UiRect.At(Anchor.Center, new(Size)), image });
        heart.Position = from;
        Tween.Value(heart, 0, 1, FallTime, fraction =>
        {
            image.Enabled = true;
            heart.Position = new(float.Lerp(from.X, to.X, fraction), float.Lerp(from.Y, to.Y, fraction * fraction));
        }).With(Ease.Linear).Delay(BreakTime).InRealTime().Then(() =>
        {
            onLanded();
            float fallHeight = from.Y - to.Y;
            Tween.Value(heart, 0, 1, BounceTime, fraction =>
            {
                heart.Position = to + new Vector2(fallHeight * 0.25f * fraction, fallHeight * (0.6f * fraction - 1.6f * fraction * fraction));
                heart.Angle = -200 * fraction;
                image.Color = Color.White.Faded(1 - fraction);
            }).With(Ease.Linear).InRealTime().Then(heart.Destroy);
        });
    }
}
