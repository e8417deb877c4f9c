namespace Mirevale.Menus.Campaign;

/// <summary>A broken heart on its way down. It bounces off what it hits.</summary>
static class FallingHeart
{
    /// <summary>In real seconds: while it breaks, until it lands, and until it is gone.</summary>
    const float Delay = 0.45f, Fall = 0.5f, Bounce = 0.6f;

    const float Size = 44;

    /// <summary>Both places are in pixels.</summary>
    public static void Drop(SceneObject overlay, Vector2 from, Vector2 to, Action onLanded)
    {
        var picture = new Image { Sprite = Assets.Get<Sprite>("Menus/campaign-signs#heart-lost"), KeepsAspect = true, CatchesPointer = false, Enabled = false };
        SceneObject heart = overlay.Add(new SceneObject("heart") { UiRect.At(Anchor.Center, new(Size)), picture });
        heart.Position = from;
        Tween.Value(heart, 0, 1, Fall, share =>
        {
            picture.Enabled = true;
            heart.Position = new(float.Lerp(from.X, to.X, share), float.Lerp(from.Y, to.Y, share * share));
        }).With(Ease.Linear).Delay(Delay).InRealTime().Then(() =>
        {
            onLanded();
            float drop = from.Y - to.Y;
            Tween.Value(heart, 0, 1, Bounce, share =>
            {
                heart.Position = to + new Vector2(drop * 0.25f * share, drop * (0.6f * share - 1.6f * share * share));
                heart.Angle = -200 * share;
                picture.Color = Color.White.Faded(1 - share);
            }).With(Ease.Linear).InRealTime().Then(heart.Destroy);
        });
    }
}
