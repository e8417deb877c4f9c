namespace Mirevale.Effects.UiParticles;

/// <summary>A particle system for the UI. Draws its particles in place of the image on the same object, with the same clipping and fading.</summary>
public class UIParticleSystem : Component, IVertexModifier
{
    static readonly Vector2[] Corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    readonly EngineLogger _log = new("UIParticleSystem");

    public UiRect Root;

    /// <summary>Whether particles stay where they are when the root moves.</summary>
    public bool WorldSpace;
    public bool UniformSize = true;
    public bool SpawnEnabled = true;

    /// <summary>Whether to draw the spawn shape, for debugging.</summary>
    public bool OutlinesSpawnShape;
    public ParticleSpawnShapeType SpawnShapeType;
    public ParticleSpawnShapeCone SpawnShapeCone = new();
    public ParticleSpawnShapeRect SpawnShapeRect = new();
    public ParticleSpawnShapeCircle SpawnShapeCircle = new();
    public RangeFloat ParticleSizeUniform = new(20, 50);
    public RangeVector2 ParticleSize = new(20, 50, 20, 50);
    public RangeFloat StartLifetime = new(0.5f, 1);
    public RangeFloat StartVelocity = new(30, 100);
    public RangeFloat StartRotation;   // degrees
    public RangeFloat StartAngularVelocity = new(30, 100);   // degrees per second
    public RangeFloat SpawnDelay = new(0.1f, 0.2f);   // seconds between batches
    public RangeInt SpawnBatchSize = new(5, 10);

    /// <summary>Whether width and height have separate curves.</summary>
    public bool Size2D;
    public Curve SizeOverLifetimeX = CreateConstantCurve(1);
    public Curve SizeOverLifetimeY = CreateConstantCurve(1);
    public Curve SizeOverLifetime = CreateConstantCurve(1);

    public RangeVector2 Gravity;

    /// <summary>Whether to use game time, which is affected by pauses and slow motion, instead of real time.</summary>
    public bool TimeScaleDependent;
    public float SimulationSpeed = 1;

    public bool RandomColor;
    public Gradient RandomColorGradient = new();
    public RangeColor Color = new(Engine.Color.White, Engine.Color.White);
    public Gradient ColorOverLifetime = new();
    public Graphic Graphic;
    public List<Sprite> Sprites = [];

    Canvas? _canvas;
    float _time, _nextSpawnParticleTime, _tempSpawnTimer;

    /// <summary>Whether the simulation is running. While it isn't, all particles freeze.</summary>
    public MReactiveProperty<bool> IsPlaying { get; } = new(true);
    public List<UIParticle> Particles { get; } = [];   // oldest first

    public ParticleSpawnShape SpawnShape => SpawnShapeType switch
    {
        ParticleSpawnShapeType.Circle => SpawnShapeCircle,
        ParticleSpawnShapeType.Cone => SpawnShapeCone,
        _ => SpawnShapeRect,
    };

    /// <summary>Spawns a particle, with a random sprite unless one is given.</summary>
    public UIParticle SpawnParticle(ParticleSpawnArgs? args = null)
    {
        Sprite sprite = args?.Sprite ?? MRandom.GetRandom(Sprites);
        (Vector2 position, Vector2 direction) = SpawnShape.Spawn(Root);
        float rotation = StartRotation.Value;
        if (WorldSpace)
        {
            position = Root.Object.ToWorld(position);
            rotation += Root.Object.Angle;
            direction = Geometry.Rotate(direction, Root.Object.Angle);
        }
        var particle = new UIParticle
        {
            StartColor = RandomColor ? RandomColorGradient.Evaluate(MRandom.Range(0f, 1f)) : Color.Value,
            Lifetime = StartLifetime.Value,
            Position = position,
            Rotation = rotation,
            StartScale = UniformSize ? new(ParticleSizeUniform.Value) : ParticleSize.Value,
            Velocity = Geometry.Normalize(direction) * StartVelocity.Value,
            AngularVelocity = StartAngularVelocity.Value,
            Sprite = sprite,
            Gravity = Gravity.Value,
        };
        particle.StartLifetime = particle.Lifetime;
        Particles.Add(particle);
        return particle;
    }

    public void Spawn(int amount)
    {
        for (int i = 0; i < amount; i++)
            SpawnParticle();
    }

    public void DestroyParticle(int index)
    {
        Particles[index].Dispose();
        Particles.RemoveAt(index);
    }

    public void DestroyAllParticles()
    {
        for (int i = Particles.Count - 1; i >= 0; i--)
            DestroyParticle(i);
    }

    /// <summary>Spawns particles for this many seconds (real time), even if <see cref="SpawnEnabled"/> is off.</summary>
    public void EnableSpawnForDuration(float durationRealtime) => _tempSpawnTimer = durationRealtime;

    /// <summary>Makes the particles use this sprite's texture, which must contain all their sprites.</summary>
    public void SetTextureReferenceSprite(Sprite sprite)
    {
        if (Graphic is Image image)
            image.Sprite = sprite;
    }

    void IVertexModifier.ModifyVertices(List<WideVertex> corners)
    {
        corners.Clear();
        foreach (UIParticle particle in Particles)
            AddQuad(corners, particle);
    }

    protected override void OnFrame()
    {
        if (!_canvas.Exists() && (_canvas = GetInParents<Canvas>()) == null)
        {
            _log.Error("_canvasT is null for some reason, cancelling update");
            return;
        }
        if (OutlinesSpawnShape)
            SpawnShape.Draw(Root, _canvas.Object.WorldScale.X);
        _tempSpawnTimer = Math.Max(0, _tempSpawnTimer - Clock.RealDelta);
        if (IsPlaying.Value)
            Simulate((TimeScaleDependent ? Clock.Delta : Clock.RealDelta) * SimulationSpeed);
    }

    void Simulate(float delta)
    {
        _time += delta;
        if (_time > _nextSpawnParticleTime)
        {
            _nextSpawnParticleTime = _time + SpawnDelay.Value;
            if (SpawnEnabled || _tempSpawnTimer > 0)
                Spawn(SpawnBatchSize.Value);
        }
        for (int i = Particles.Count - 1; i >= 0; i--)
        {
            Move(Particles[i], delta);
            if (Particles[i].Lifetime <= 0)
                DestroyParticle(i);
        }
        Graphic.Invalidate();
    }

    void Move(UIParticle particle, float delta)
    {
        particle.Velocity += particle.Gravity * delta;
        particle.Position += particle.Velocity * delta;
        particle.Rotation += particle.AngularVelocity * delta;
        particle.Lifetime -= delta;
        float age = 1 - particle.Lifetime / particle.StartLifetime;
        particle.DynamicColor = particle.StartColor * ColorOverLifetime.Evaluate(age);
        particle.DynamicScale = particle.StartScale * (Size2D ? new Vector2(SizeOverLifetimeX.Evaluate(age), SizeOverLifetimeY.Evaluate(age)) : new Vector2(SizeOverLifetime.Evaluate(age)));
    }

    void AddQuad(List<WideVertex> corners, UIParticle particle)
    {
        Vector2 center = WorldSpace ? Root.Object.ToLocal(particle.Position) : particle.Position;
        float angle = WorldSpace ? particle.Rotation - Root.Object.Angle : particle.Rotation;
        foreach (Vector2 corner in Corners)
            corners.Add(new()
            {
                Position = center + Geometry.Rotate(particle.DynamicScale * (corner - new Vector2(0.5f)), angle),
                Color = particle.DynamicColor.Packed,
                Uv0 = new(particle.Sprite.Area.TransformPercent(corner.X, corner.Y), 0, 0),
            });
    }

    static Curve CreateConstantCurve(float value) => new(new CurveKey(0, value));
}
