namespace Mirevale.Effects.UiEffects;

/// <summary>A kind of movement, to be started on any element and for any time.</summary>
public delegate Tween TweenConfig(SceneObject target, float duration);
