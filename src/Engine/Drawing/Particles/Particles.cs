using System.Numerics;

namespace Engine;

/// <summary>Many small pictures that come, fly and go.</summary>
public sealed class Particles : Visual
{
    const float EdgeWidth = 0.05f, LitShare = 0.62f;

    /// <summary>In metres: how far below the object they find something to land on, and how much above it one looks from, since it may stand on that.</summary>
    const float LongestFall = 8, LookFrom = 0.3f;
    static readonly Vector2 LightFrom = new(-0.08f, 0.1f);

    Particle[] _live = [];
    int _count;
    float _time, _due;
    float? _floor;
    bool _isNew = true;

    /// <summary>Null: a plain square.</summary>
    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            value?.Prepare();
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

    public Spread Life = 1, Speed = 1, Size = 0.1f;

    /// <summary>In degrees: how each lies when it comes, and by how much it turns a second.</summary>
    public Spread Angle, Spin;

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
    public Span<Particle> Live => _live.AsSpan(0, _count);

    /// <summary>From the beginning.</summary>
    public void Play() => (Emits, _isNew, _time, _due) = (true, true, 0, 0);

    /// <summary>Those that fly go on.</summary>
    public void Stop() => Emits = false;

    public void Clear() => _count = 0;

    public void Emit(int count)
    {
        Matrix3x2 place = InWorld ? Object.Matrix : Matrix3x2.Identity;
        if (_live.Length < _count + count)
            Array.Resize(ref _live, Math.Max(_live.Length * 2, _count + count));
        for (int i = 0; i < count; i++)
        {
            (Vector2 position, Vector2 direction) = Source.Any();
            _live[_count++] = new()
            {
                Position = Vector2.Transform(position, place),
                Velocity = Vector2.TransformNormal(direction, place) * Speed.Any(),
                Size = new(Size.Any()),
                Color = Colors?.At(Dice.Between(0, 1)) ?? Color.White,
                Life = Life.Any(),
                Angle = Angle.Any(),
                Spin = Spin.Any(),
                Seed = (uint)Dice.Shared.NextInt64(1L << 32),
            };
        }
    }

    public override Box LocalBounds => InWorld && Matrix3x2.Invert(Object.Matrix, out Matrix3x2 back) ? Reach.Through(back) : Reach;

    protected override void OnFrame()
    {
        if (_isNew && LandOn != default)
            _floor = FindFloor();
        _isNew = false;
        float delta = InRealTime ? Clock.RealDelta : Clock.Delta;
        Move(delta);
        if (Emits)
            Continue(delta);
    }

    /// <summary>What begins after its turn is still seen in this frame.</summary>
    protected override void OnLateFrame()
    {
        if (_isNew)
            OnFrame();
    }

    internal override void Draw(IPainter painter, Camera camera)
    {
        painter.Use(Sprite?.Texture, Shader, Values);
        if (Edge != null)
            DrawAll(painter, static box => box.Grown(EdgeWidth), Color.White, Edge);
        DrawAll(painter, static box => box, Color, ColorCurve);
        if (Light != null)
            DrawAll(painter, static box => Box.At(box.Center + LightFrom * box.Size, LitShare * box.Size), Color.White, Light);
    }

    void DrawAll(IPainter painter, Func<Box, Box> part, Color color, Gradient? overLife)
    {
        Matrix3x2 place = InWorld ? Matrix3x2.Identity : Place;
        foreach (ref readonly Particle p in Live)
        {
            Matrix3x2 turned = p.Angle == 0 ? place : Matrix3x2.CreateRotation(float.DegreesToRadians(p.Angle), p.Position) * place;
            painter.Quad(part(BoxOf(p)), Sprite?.Area ?? Box.Unit, turned, color * p.Color * (overLife?.At(p.Age / p.Life) ?? Color.White));
        }
    }

    private protected override Box BoundsAt(in Matrix3x2 place) => InWorld ? Reach : Reach.Through(place);

    Box Reach
    {
        get
        {
            if (_count == 0)
                return default;
            Box all = ReachOf(_live[0]);
            foreach (ref readonly Particle p in Live)
                all = all.And(ReachOf(p));
            return all;
        }
    }

    Box ReachOf(in Particle p)
    {
        Box box = BoxOf(p);
        if (p.Angle != 0)
            box = Box.At(p.Position, new(box.Size.Length()));
        return box.Grown(Edge is null ? 0 : EdgeWidth);
    }

    Box BoxOf(in Particle p) => Box.At(p.Position, p.Size * (SizeCurve?.At(p.Age / p.Life) ?? 1));

    void Move(float delta)
    {
        int left = 0;
        foreach (ref Particle p in Live)
        {
            p.Age += delta;
            if (p.Age >= p.Life)
                continue;
            p.Velocity = (p.Velocity - new Vector2(0, Gravity * delta)) * MathF.Max(0, 1 - Drag * delta);
            p.Position += p.Velocity * (SpeedCurve?.At(p.Age / p.Life) ?? 1) * delta;
            p.Angle += p.Spin * delta;
            if (p.Velocity.Y < 0 && p.Position.Y - p.Size.Y / 2 < _floor)
                Land(ref p, _floor.Value);
            _live[left++] = p;
        }
        _count = left;
    }

    float? FindFloor() =>
        Physics.Ray(Object.Position + new Vector2(0, LookFrom), -Vector2.UnitY, LookFrom + LongestFall, LandOn, out RayHit hit) ? hit.Point.Y : null;

    static void Land(ref Particle p, float floor)
    {
        p.Position.Y = floor + p.Size.Y / 2;
        (p.Velocity, p.Spin) = (default, 0);
    }

    void Continue(float delta)
    {
        float duration = MathF.Max(Duration, 0.001f);
        while (Emits && delta > 0)
        {
            float step = MathF.Min(delta, duration - _time);
            foreach (Burst burst in Bursts)
                if (burst.Time >= _time && burst.Time < _time + step)
                    Emit(burst.Count);
            _due += Rate * step;
            Emit((int)_due);
            _due -= (int)_due;
            _time += step;
            delta -= step;
            if (_time >= duration)
                (Emits, _time) = (Loops, 0);
        }
    }
}
