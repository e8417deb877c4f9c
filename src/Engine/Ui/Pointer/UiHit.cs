namespace Engine;

/// <summary>Something that lies under a pointer.</summary>
public readonly record struct UiHit(SceneObject Object, Graphic Graphic, Canvas Canvas);
