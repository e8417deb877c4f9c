namespace Mirevale.Effects.UiEffects;

/// <summary>Animates UI elements. Each element can only play one animation at a time.</summary>
public class UIUtils : SinglentonComponent<UIUtils>
{
    public const float ButtonClickTweenDuration = 0.075f;   // seconds (real time)
    public const float AppearTweenDuration = 0.15f;   // seconds (real time)

    readonly HashSet<SceneObject> _animatedElements = [];

    /// <summary>Creates an animation that makes a button grow, then shrink back. Growing and shrinking each take the full duration.</summary>
    public static TweenConfig ButtonClickTweenConfig(Vector2 startLocalScale) => (target, duration) =>
        target.TweenScale(startLocalScale * 1.15f, duration).InRealTime().Repeat(2, backAndForth: true);

    public static TweenConfig AppearTweenConfig(Vector2 targetLocalScale) => (target, duration) =>
        target.TweenScale(targetLocalScale, duration).InRealTime().With(Ease.InOutElastic);

    public void StartDefaultAppearAnimation(SceneObject target, Vector2 startLocalScale, Vector2 targetLocalScale, float duration = AppearTweenDuration)
    {
        target.Scale = startLocalScale;
        StartAnimation(target, duration, AppearTweenConfig(targetLocalScale));
    }

    /// <summary>Starts an animation unless the element is still playing another one. Returns whether it started.</summary>
    public bool StartAnimation(SceneObject target, float duration, TweenConfig tweenConfig)
    {
        if (!_animatedElements.Add(target))
            return false;
        Animate(target, tweenConfig(target, duration)).Forget();
        return true;
    }

    async Task Animate(SceneObject target, Tween tween)
    {
        await tween;
        _animatedElements.Remove(target);
    }
}
