namespace Engine;

/// <summary>A graphic under the pointer.</summary>
public readonly record struct UiHit(SceneObject Object, Graphic Graphic, Canvas Canvas);
