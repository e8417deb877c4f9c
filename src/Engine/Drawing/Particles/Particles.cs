using System.Numerics;

namespace Engine;

/// <summary>Many small pictures that come, fly and go.</summary>
public sealed class Particles : Visual
{
    const float EdgeWidth = 0.05f, HighlightScale = 0.62f;

    /// <summary>In metres: how far below the object they find something to land on, and how much above it one looks from, since it may stand on that.</summary>
    const float MaxFall = 8, RayStartHeight = 0.3f;
    static readonly Vector2 HighlightOffset = new(-0.08f, 0.1f);

    Particle[] _particles = [];
    int _count;
    float _time, _pending;
    float? _floor;
    bool _isNew = true;

    /// <summary>Null: a plain square.</summary>
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.EnsurePacked();
        }
    }

    /// <summary>Whether new ones come; authored, whether they do from the beginning.</summary>
    public bool Emits = true;

    /// <summary>New ones a second.</summary>
    public float Rate;
    public Burst[] Bursts = [];

    /// <summary>Of one round, in seconds; then the next begins if it loops.</summary>
    public float Duration = 1;
    public bool Loops = true;
    public ParticleSource Source = ParticleSource.Point;

    public RandomRange Lifetime = 1, Speed = 1, Size = 0.1f;

    /// <summary>In degrees: how each lies when it comes, and by how much it turns a second.</summary>
    public RandomRange Angle, Spin;

    /// <summary>Each begins with some colour of it.</summary>
    public Gradient? Colors;

    /// <summary>Downwards, in m/s².</summary>
    public float Gravity;

    /// <summary>The share of its speed that it loses a second.</summary>
    public float Drag;

    /// <summary>On the first of these that is below the object when they begin, those that fall come to lie. They have to be in the world.</summary>
    public LayerSet LandOn;

    /// <summary>Over the life of each, from 0 to 1, times what it began with.</summary>
    public Curve? SizeCurve, SpeedCurve;
    public Gradient? ColorCurve;

    /// <summary>They stay behind when the object moves.</summary>
    public bool InWorld;
    public bool InRealTime;

    /// <summary>Over the life of each: all are first drawn in it, a little larger, and then in their own colour. So they melt into one cloud with one rim.</summary>
    public Gradient? Edge;

    /// <summary>Over the life of each: last of all they are drawn in it, smaller and further to the upper left, where light comes from.</summary>
    public Gradient? Light;

    /// <summary>To read and write, oldest first.</summary>
    public Span<Particle> Live => _particles.AsSpan(0, _count);

    /// <summary>From the beginning.</summary>
    public void Play() => (Emits, _isNew, _time, _pending) = (true, true, 0, 0);

    /// <summary>Those that fly go on.</summary>
    public void Stop() => Emits = false;

    public void Clear() => _count = 0;

    public void Emit(int count)
    {
        Matrix3x2 transform = InWorld ? Object.Matrix : Matrix3x2.Identity;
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
                Color = Colors?.At(GameRandom.Between(0, 1)) ?? Color.White,
                Lifetime = Lifetime.Sample(),
                Angle = Angle.Sample(),
                Spin = Spin.Sample(),
                Seed = (uint)GameRandom.Shared.NextInt64(1L << 32),
            };
        }
    }

    public override Box LocalBounds => InWorld && Matrix3x2.Invert(Object.Matrix, out Matrix3x2 back) ? ParticleBounds.Transformed(back) : ParticleBounds;

    protected override void OnFrame()
    {
        if (_isNew && LandOn != default)
            _floor = FindFloor();
        _isNew = false;
        float delta = InRealTime ? Clock.RealDelta : Clock.Delta;
        Move(delta);
        if (Emits)
            EmitOverTime(delta);
    }

    /// <summary>What begins after its turn is still seen in this frame.</summary>
    protected override void OnLateFrame()
    {
        if (_isNew)
            OnFrame();
    }

    internal override void Draw(IRenderer renderer, Camera camera)
    {
        renderer.Use(Sprite?.Texture, Shader, Values);
        if (Edge != null)
            DrawAll(renderer, static box => box.Expanded(EdgeWidth), Color.White, Edge);
        DrawAll(renderer, static box => box, Color, ColorCurve);
        if (Light != null)
            DrawAll(renderer, static box => Box.FromCenter(box.Center + HighlightOffset * box.Size, HighlightScale * box.Size), Color.White, Light);
    }

    void DrawAll(IRenderer renderer, Func<Box, Box> part, Color color, Gradient? overLife)
    {
        Matrix3x2 transform = InWorld ? Matrix3x2.Identity : WorldMatrix;
        foreach (ref readonly Particle p in Live)
        {
            Matrix3x2 turned = p.Angle == 0 ? transform : Matrix3x2.CreateRotation(float.DegreesToRadians(p.Angle), p.Position) * transform;
            renderer.DrawQuad(part(BoxOf(p)), Sprite?.Area ?? Box.Unit, turned, color * p.Color * (overLife?.At(p.Age / p.Lifetime) ?? Color.White));
        }
    }

    private protected override Box BoundsAt(in Matrix3x2 transform) => InWorld ? ParticleBounds : ParticleBounds.Transformed(transform);

    Box ParticleBounds
    {
        get
        {
            if (_count == 0)
                return default;
            Box all = BoundsOf(_particles[0]);
            foreach (ref readonly Particle p in Live)
                all = all.Union(BoundsOf(p));
            return all;
        }
    }

    Box BoundsOf(in Particle p)
    {
        Box box = BoxOf(p);
        if (p.Angle != 0)
            box = Box.FromCenter(p.Position, new(box.Size.Length()));
        return box.Expanded(Edge is null ? 0 : EdgeWidth);
    }

    Box BoxOf(in Particle p) => Box.FromCenter(p.Position, p.Size * (SizeCurve?.At(p.Age / p.Lifetime) ?? 1));

    void Move(float delta)
    {
        int left = 0;
        foreach (ref Particle p in Live)
        {
            p.Age += delta;
            if (p.Age >= p.Lifetime)
                continue;
            p.Velocity = (p.Velocity - new Vector2(0, Gravity * delta)) * MathF.Max(0, 1 - Drag * delta);
            p.Position += p.Velocity * (SpeedCurve?.At(p.Age / p.Lifetime) ?? 1) * delta;
            p.Angle += p.Spin * delta;
            if (p.Velocity.Y < 0 && p.Position.Y - p.Size.Y / 2 < _floor)
                Land(ref p, _floor.Value);
            _particles[left++] = p;
        }
        _count = left;
    }

    float? FindFloor() =>
        Physics.Raycast(Object.Position + new Vector2(0, RayStartHeight), -Vector2.UnitY, RayStartHeight + MaxFall, LandOn, out RayHit hit) ? hit.Point.Y : null;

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
