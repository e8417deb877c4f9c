namespace UI.Animators;

/// <summary>Lets something that was gained swell and shrink once.</summary>
public class GettingAnimator : Component
{
    /// <summary>Of each way, in seconds.</summary>
    public float AnimationTime = 0.15f;
    public Vector2 EndAnimationScale = new(1.2f);
    public SceneObject AnimatedObject;
    public Ease Ease = Ease.OutQuad;

    Vector2 _originalScale;

    /// <param name="callback">Isn't called if it is destroyed meanwhile.</param>
    public void Play(Action? callback = null) => Animate(callback).Forget();

    protected override void OnCreated() => _originalScale = Object.Scale;

    protected override void OnDestroyed() => Tween.Stop(AnimatedObject);

    async Task Animate(Action? callback)
    {
        if (await AnimatedObject.TweenScale(EndAnimationScale, AnimationTime).With(Ease) && await AnimatedObject.TweenScale(_originalScale, AnimationTime))
            callback?.Invoke();
    }
}
