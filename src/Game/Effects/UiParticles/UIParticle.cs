namespace Mirevale.Effects.UiParticles;

/// <summary>Everything about it is its system's to compute, and anybody's to change.</summary>
public class UIParticle
{
    /// <summary>As seen from the system's root, or in the world.</summary>
    public Vector2 Position;

    public float Rotation;
    public Vector2 StartScale;
    public Vector2 Velocity;
    public float AngularVelocity;

    /// <summary>Seconds left.</summary>
    public float Lifetime;

    public float StartLifetime;
    public Sprite Sprite;
    public Color StartColor;
    public Vector2 Gravity;

    /// <summary>As it is drawn. A new one isn't seen before the system's next turn.</summary>
    public Color DynamicColor;
    public Vector2 DynamicScale;

    /// <summary>The system takes it away.</summary>
    public event Action<UIParticle>? OnDestroy;

    /// <summary>At the system's next turn.</summary>
    public void Kill() => Lifetime = -1;

    internal void Dispose() => OnDestroy?.Invoke(this);
}
