namespace Mirevale.Effects.UiParticles;

/// <summary>A particle in a <see cref="UIParticleSystem"/>. Its values can be changed while it's alive.</summary>
public class UIParticle
{
    /// <summary>In the local space of the system's root, or in world space if <see cref="UIParticleSystem.WorldSpace"/> is set.</summary>
    public Vector2 Position;
    public float Rotation;   // degrees
    public Vector2 StartScale;
    public Vector2 Velocity;
    public float AngularVelocity;   // degrees per second
    public float Lifetime;   // seconds left
    public float StartLifetime;
    public Sprite Sprite;
    public Color StartColor;
    public Vector2 Gravity;

    /// <summary>The current colour and scale. Set by the particle system, so new particles are invisible until the system's next update.</summary>
    public Color DynamicColor;
    public Vector2 DynamicScale;

    /// <summary>Raised when the system removes the particle.</summary>
    public event Action<UIParticle>? OnDestroy;

    /// <summary>Removes the particle in the system's next update.</summary>
    public void Kill() => Lifetime = -1;

    internal void Dispose() => OnDestroy?.Invoke(this);
}
