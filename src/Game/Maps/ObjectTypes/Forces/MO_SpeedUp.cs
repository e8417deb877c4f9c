using Korvo.Audio;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;

namespace Mirevale.Maps.ObjectTypes.Forces;

/// <summary>A strip of arrows that accelerates everything on it. Its origin is at the centre of the first arrow.</summary>
public class MO_SpeedUp : MapObject, ITriggerListener
{
    const int MaxArrows = 200;   // only malicious files ask for more
    const float SoundCooldown = 0.6f;   // seconds; plays the sound once per figure rather than once per limb

    readonly EngineLogger _log = new("MO_SpeedUp");

    public Collider Zone;
    public Func<SpriteVisual> CreateArrow;
    public float ArrowSpacing = 0.75f;
    public AudioInfoSO Sound;

    /// <summary>The colours that move along the strip, at <see cref="GradientSpeed"/> arrows per second.</summary>
    public Gradient ArrowGradient;
    public float GradientSpeed;
    public ForceKind ForceMode;
    public (float Min, float Max) ForceLimits = (100, 500), MaxVelocityLimits = (5, 25);
    public (int Min, int Max) ArrowCountLimits = (1, 10);

    SpriteVisual[] _arrows = [];

    public PropertyFloat Acceleration { get; private set; }

    /// <summary>The speed up to which objects are accelerated, in m/s along the strip.</summary>
    public PropertyFloat MaxVelocity { get; private set; }
    public PropertyInt ArrowCount { get; private set; }

    public void TriggerEntered(Collider own, Collider other)
    {
        if (other.GetInParents<SController>() != null)
            AudioManager.Instance.Play(Sound, new() { Position = other.Object.Position, IsSpatial = true, CooldownTime = SoundCooldown });
    }

    public void TriggerStays(Collider own, Collider other)
    {
        if (other.Body is { } body && Vector2.Dot(body.Velocity, Object.Right) <= MaxVelocity.Value)
            body.AddForce(Object.Right * Acceleration.Value, ForceMode);
    }

    public override void ApplyProperties()
    {
        base.ApplyProperties();
        int count = Math.Clamp(ArrowCount.Value, 1, MaxArrows);
        if (ArrowCount.Value > MaxArrows)
            _log.Warning($"{Object.Name}: {ArrowCount.Value} arrows exceed the limit of {MaxArrows}.");
        if (count != _arrows.Length)
            Construct(count);
    }

    protected override void OnInit()
    {
        base.OnInit();
        Acceleration = CreateProperty(new PropertyFloat("Acceleration", 100, ForceLimits));
        MaxVelocity = CreateProperty(new PropertyFloat("MaxVelocity", 15, MaxVelocityLimits));
        ArrowCount = CreateProperty(new PropertyInt("ArrowCount", 5, ArrowCountLimits));
        Construct(ArrowCount.Value);
    }

    protected override void OnFrame()
    {
        int count = _arrows.Length;
        for (int i = 0; i < count; i++)
            _arrows[i].Color = ArrowGradient.Evaluate(GetPhase(Clock.Now * GradientSpeed - i, count));
    }

    /// <summary>Converts a position on the strip to a fraction of its length. Positions beyond the end start over from 0.</summary>
    static float GetPhase(double position, int count) => (float)(position / count - Math.Floor(position / count));

    void Construct(int count)
    {
        foreach (SpriteVisual arrow in _arrows)
            arrow.Object.Destroy();
        _arrows = [.. Enumerable.Range(0, count).Select(_ => CreateArrow())];
        foreach ((int i, SpriteVisual arrow) in _arrows.Index())
            Object.Add(new SceneObject("arrow", position: new(i * ArrowSpacing, 0)) { arrow });
        CacheParts();
        float length = (count - 1) * ArrowSpacing;
        Vector2 size = _arrows[0].LocalBounds.Size;
        Zone.Shape = Shape.Box(length + size.X, size.Y, new(length / 2, 0));
    }
}
