namespace UI.Animators;

/// <summary>Briefly enlarges something the player has just received.</summary>
public class GettingAnimator : Component
{
    public float AnimationTime = 0.15f;   // seconds to grow, and again to shrink
    public Vector2 EndAnimationScale = new(1.2f);
    public SceneObject AnimatedObject;
    public Ease Ease = Ease.OutQuad;

    Vector2 _originalScale;

    /// <param name="callback">Not called if the object is destroyed during the animation.</param>
    public void Play(Action? callback = null) => Animate(callback).Forget();

    protected override void OnCreated() => _originalScale = Object.Scale;

    protected override void OnDestroyed() => Tween.Stop(AnimatedObject);

    async Task Animate(Action? callback)
    {
        if (await AnimatedObject.TweenScale(EndAnimationScale, AnimationTime).With(Ease) && await AnimatedObject.TweenScale(_originalScale, AnimationTime))
            callback?.Invoke();
    }
}
