namespace Mirevale.Effects.UiParticles;

/// <summary>A particle of a <see cref="UIParticleSystem"/>. Anything can change its values while it's alive.</summary>
public class UIParticle
{
    /// <summary>In the local space of the system's root, or in world space if <see cref="UIParticleSystem.WorldSpace"/> is set.</summary>
    public Vector2 Position;

    public float Rotation;
    public Vector2 StartScale;
    public Vector2 Velocity;
    public float AngularVelocity;
    public float Lifetime;   // seconds left

    public float StartLifetime;
    public Sprite Sprite;
    public Color StartColor;
    public Vector2 Gravity;

    /// <summary>How the particle is drawn. Set by the system, so new particles are invisible until its next update.</summary>
    public Color DynamicColor;
    public Vector2 DynamicScale;

    /// <summary>Raised when the system removes the particle.</summary>
    public event Action<UIParticle>? OnDestroy;

    /// <summary>Removes the particle with the system's next update.</summary>
    public void Kill() => Lifetime = -1;

    internal void Dispose() => OnDestroy?.Invoke(this);
}
