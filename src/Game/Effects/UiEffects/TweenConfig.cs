namespace Mirevale.Effects.UiEffects;

/// <summary>Starts a preconfigured animation on a UI element.</summary>
public delegate Tween TweenConfig(SceneObject target, float duration);
