namespace Mirevale.Effects.UiEffects;

/// <summary>An animation that can be started on any UI element, with any duration.</summary>
public delegate Tween TweenConfig(SceneObject target, float duration);
