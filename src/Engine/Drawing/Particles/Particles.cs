using System.Numerics;

namespace Engine;

/// <summary>Emits, moves and draws particles.</summary>
public sealed class Particles : Visual
{
    const float EdgeWidth = 0.05f,   // metres
        HighlightScale = 0.62f;   // relative to the particle

    const float MaxFallDistance = 8,   // metres
        RayStartHeight = 0.3f;   // metres above the object, which may be standing on the floor
    static readonly Vector2 HighlightOffset = new(-0.08f, 0.1f);

    Particle[] _particles = [];
    int _count;
    float _time, _pending;
    float? _floor;
    bool _isNew = true;

    /// <summary>The sprite for each particle, or null for a plain square.</summary>
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.EnsurePacked();
        }
    }

    /// <summary>Whether new particles are emitted. Set this to false initially to wait for Play.</summary>
    public bool Emits = true;

    public float Rate;   // particles per second
    public Burst[] Bursts = [];

    /// <summary>How long to emit particles, in seconds. Starts over afterwards if Loops is set.</summary>
    public float Duration = 1;
    public bool Loops = true;
    public ParticleSource Source = ParticleSource.Point;

    public RandomRange Lifetime = 1, Speed = 1, Size = 0.1f;

    /// <summary>The initial angle, in degrees, and the rotation speed, in degrees per second.</summary>
    public RandomRange Angle, Spin;

    /// <summary>Each particle starts with a random colour from this gradient.</summary>
    public Gradient? Colors;

    public float Gravity;   // m/s², downwards

    /// <summary>How strongly the particles slow down: at 1, about a third of their speed is left after one second.</summary>
    public float Drag;

    /// <summary>
    /// The layers falling particles can land on. Requires <see cref="InWorldSpace"/>. The floor is only looked up once, at the start, below the object.
    /// </summary>
    public LayerSet LandingLayers;

    /// <summary>Multipliers for the initial size and speed, over each particle's lifetime.</summary>
    public Curve? SizeCurve, SpeedCurve;
    public Gradient? ColorCurve;

    /// <summary>Whether particles stay behind when the object moves.</summary>
    public bool InWorldSpace;
    public bool InRealTime;

    /// <summary>The outline's colour over each particle's lifetime. Outlines are drawn behind all particles, so the particles merge into one cloud.</summary>
    public Gradient? EdgeColors;

    /// <summary>The highlight's colour over each particle's lifetime. Highlights are drawn last, smaller than the particles and offset towards the light at the top left.</summary>
    public Gradient? HighlightColors;

    /// <summary>The live particles, oldest first. Can be modified.</summary>
    public Span<Particle> LiveParticles => _particles.AsSpan(0, _count);

    /// <summary>Starts emitting from the beginning, even after Stop.</summary>
    public void Play() => (Emits, _isNew, _time, _pending) = (true, true, 0, 0);

    /// <summary>Stops emitting. Existing particles live out their lifetime.</summary>
    public void Stop() => Emits = false;

    public void Clear() => _count = 0;

    public void Emit(int count)
    {
        Matrix3x2 transform = InWorldSpace ? Object.Matrix : Matrix3x2.Identity;
        if (_particles.Length < _count + count)
            Array.Resize(ref _particles, Math.Max(_particles.Length * 2, _count + count));
        for (int i = 0; i < count; i++)
        {
            (Vector2 position, Vector2 direction) = Source.Sample();
            _particles[_count++] = new()
            {
                Position = Vector2.Transform(position, transform),
                Velocity = Vector2.TransformNormal(direction, transform) * Speed.Sample(),
                Size = new(Size.Sample()),
                Color = Colors?.Evaluate(GameRandom.Between(0, 1)) ?? Color.White,
                Lifetime = Lifetime.Sample(),
                Angle = Angle.Sample(),
                Spin = Spin.Sample(),
                Seed = (uint)GameRandom.Shared.NextInt64(1L << 32),
            };
        }
    }

    public override Box LocalBounds => InWorldSpace && Matrix3x2.Invert(Object.Matrix, out Matrix3x2 toLocal) ? ParticleBounds.Transformed(toLocal) : ParticleBounds;

    protected override void OnFrame()
    {
        if (_isNew && LandingLayers != default)
            _floor = FindFloor();
        _isNew = false;
        float delta = InRealTime ? Clock.RealDelta : Clock.Delta;
        Move(delta);
        if (Emits)
            EmitOverTime(delta);
    }

    /// <summary>Catches up if emission started after this frame's OnFrame, so that the particles appear immediately.</summary>
    protected override void OnLateFrame()
    {
        if (_isNew)
            OnFrame();
    }

    internal override void Draw(IRenderer renderer, Camera camera)
    {
        renderer.Use(Sprite?.Texture, Shader, Values);
        if (EdgeColors != null)
            DrawAll(renderer, static box => box.Expanded(EdgeWidth), Color.White, EdgeColors);
        DrawAll(renderer, static box => box, Color, ColorCurve);
        if (HighlightColors != null)
            DrawAll(renderer, static box => Box.FromCenter(box.Center + HighlightOffset * box.Size, HighlightScale * box.Size), Color.White, HighlightColors);
    }

    void DrawAll(IRenderer renderer, Func<Box, Box> getArea, Color color, Gradient? gradient)
    {
        Matrix3x2 transform = InWorldSpace ? Matrix3x2.Identity : WorldMatrix;
        foreach (ref readonly Particle p in LiveParticles)
        {
            Matrix3x2 rotated = p.Angle == 0 ? transform : Matrix3x2.CreateRotation(float.DegreesToRadians(p.Angle), p.Position) * transform;
            renderer.DrawQuad(getArea(GetBox(p)), Sprite?.Area ?? Box.Unit, rotated, color * p.Color * (gradient?.Evaluate(p.Age / p.Lifetime) ?? Color.White));
        }
    }

    private protected override Box ComputeBounds(in Matrix3x2 transform) => InWorldSpace ? ParticleBounds : ParticleBounds.Transformed(transform);

    Box ParticleBounds
    {
        get
        {
            if (_count == 0)
                return default;
            Box bounds = GetBounds(_particles[0]);
            foreach (ref readonly Particle p in LiveParticles)
                bounds = bounds.Union(GetBounds(p));
            return bounds;
        }
    }

    Box GetBounds(in Particle p)
    {
        Box box = GetBox(p);
        if (p.Angle != 0)
            box = Box.FromCenter(p.Position, new(box.Size.Length()));
        return box.Expanded(EdgeColors is null ? 0 : EdgeWidth);
    }

    Box GetBox(in Particle p) => Box.FromCenter(p.Position, p.Size * (SizeCurve?.Evaluate(p.Age / p.Lifetime) ?? 1));

    void Move(float delta)
    {
        int liveCount = 0;
        foreach (ref Particle p in LiveParticles)
        {
            p.Age += delta;
            if (p.Age >= p.Lifetime)
                continue;
            p.Velocity = (p.Velocity - new Vector2(0, Gravity * delta)) * MathF.Max(0, 1 - Drag * delta);
            p.Position += p.Velocity * (SpeedCurve?.Evaluate(p.Age / p.Lifetime) ?? 1) * delta;
            p.Angle += p.Spin * delta;
            if (p.Velocity.Y < 0 && p.Position.Y - p.Size.Y / 2 < _floor)
                Land(ref p, _floor.Value);
            _particles[liveCount++] = p;
        }
        _count = liveCount;
    }

    float? FindFloor() =>
        Physics.Raycast(Object.Position + new Vector2(0, RayStartHeight), -Vector2.UnitY, RayStartHeight + MaxFallDistance, LandingLayers, out RayHit hit) ? hit.Point.Y : null;

    static void Land(ref Particle p, float floor)
    {
        p.Position.Y = floor + p.Size.Y / 2;
        (p.Velocity, p.Spin) = (default, 0);
    }

    void EmitOverTime(float delta)
    {
        float duration = MathF.Max(Duration, 0.001f);
        while (Emits && delta > 0)
        {
            float step = MathF.Min(delta, duration - _time);
            foreach (Burst burst in Bursts)
                if (burst.Time >= _time && burst.Time < _time + step)
                    Emit(burst.Count);
            _pending += Rate * step;
            Emit((int)_pending);
            _pending -= (int)_pending;
            _time += step;
            delta -= step;
            if (_time >= duration)
                (Emits, _time) = (Loops, 0);
        }
    }
}
