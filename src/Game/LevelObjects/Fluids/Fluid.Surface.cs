namespace Mirevale.LevelObjects.Fluids;

/// <summary>The surface: a row of points on springs that pull their neighbours along.</summary>
public abstract partial class Fluid
{
    const int PointsPerUnit = 5;

    /// <summary>Between two points each; a mesh can't number more. Wider water has longer ones.</summary>
    const int MaxSegments = 32_000;

    /// <summary>How strongly a point is pulled back to rest and slowed, and what its speed and its height take over of the difference to a neighbour.</summary>
    const float SpringStrength = 0.02f, Damping = 0.04f, SpeedSpread = 0.4f, HeightSpread = 0.05f;

    readonly FixedRateTimer _timer = new(60);
    float[] _differences = [];
    Vertex[] _verts = [];
    double _nextWaveTime;

    /// <summary>The surface before whoever swims, and behind him.</summary>
    public MeshVisual meshRend, backRend;

    /// <summary>Of the ripples along its edge, and of the glints below it.</summary>
    public float waveScale = 1, noiseScale = 1, distortionTimeScale = 1;

    /// <summary>Of a body that comes in: how far around it the surface gives way for each metre of it, and how fast for each metre a second.</summary>
    public float enterBodyRadiusMul = 0.3f, enterBodyVelocityMul = 0.2f, maxEnterBodyVelocity = 1;

    /// <summary>Of the surface at rest, above its bed.</summary>
    public float baseHeight { get; private set; }
    public float width { get; private set; }
    public int pointCount => points.Length;
    public int segmentCount => points.Length - 1;

    internal WaterPoint[] points { get; private set; } = [];

    /// <summary>Fills it anew from its origin on, to the right and up.</summary>
    public void CreateFluid(float width, float height)
    {
        (this.width, baseHeight) = (width, height);
        int segments = Math.Min(PointsPerUnit * Math.Max(1, (int)MathF.Ceiling(width)), MaxSegments);
        points = [.. Enumerable.Range(0, segments + 1).Select(i => new WaterPoint((float)i / segments * width, height, 0))];
        (_differences, _verts) = (new float[segments], new Vertex[2 * pointCount]);
        FluidCollider.Shape = Shape.Box(width, height, new(width / 2, height / 2));
        meshRend.Mesh = backRend.Mesh = new();
        UpdateMesh();
        meshRend.Mesh.SetTriangles([.. Enumerable.Range(0, segments).SelectMany(static k => new[] { 2 * k, 2 * k + 1, 2 * k + 3, 2 * k, 2 * k + 3, 2 * k + 2 }).Select(static i => (ushort)i)]);
    }

    /// <summary>Gives the points within the radius a speed, the more the nearer they are.</summary>
    public void Push(Vector2 worldPos, Vector2 velocity, float radius)
    {
        Vector2 center = Object.ToLocal(worldPos);
        foreach (ref WaterPoint point in points.AsSpan())
            if (Vector2.Distance(center, new(point.x, point.y)) is var distance && distance < radius)
                point.v = velocity.Y * 0.4f * (1 - distance / radius);
    }

    /// <summary>Something breaks through the surface.</summary>
    public void OnBodyEnter(Collider collider)
    {
        if (collider.Body is not { } body)
            return;
        Box box = collider.Bounds;
        Vector2 point = new(FluidCollider.Nearest(box.Center).X, FluidTopLevel);   // the fast are far below it already
        Vector2 velocity = Geometry.Normalize(body.Velocity) * MathF.Min(body.Velocity.Length() * enterBodyVelocityMul, maxEnterBodyVelocity);
        float maxSide = MathF.Max(box.Size.X, box.Size.Y);
        Push(point, velocity, maxSide * enterBodyRadiusMul);
        OnBodyEnter(new FluidBodyEnterInfo(collider, body, point, velocity, maxSide));
    }

    public virtual void OnBodyEnter(FluidBodyEnterInfo info) { }

    protected override void OnCreated()
    {
        ShaderValues shaderValues = meshRend.Values = backRend.Values = new();
        shaderValues.Set("_waveScale", waveScale);
        shaderValues.Set("_noiseScale", noiseScale);
        shaderValues.Set("_distortionTimeScale", distortionTimeScale);
    }

    /// <summary>Where nobody looks, it lies still.</summary>
    protected override void OnFrame()
    {
        int steps = _timer.Advance(Clock.Delta);
        if (steps == 0 || !meshRend.IsVisible)
            return;
        if (Clock.Now >= _nextWaveTime)
            StartWave();
        for (; steps > 0; steps--)
            SimulateStep();
        UpdateMesh();
    }

    void StartWave()
    {
        _nextWaveTime = Clock.Now + MRandom.Range(0.2f, 0.5f);
        points[MRandom.Range(0, pointCount)].v += 0.3f * MRandom.SignedRange(0.2f, 0.4f);
    }

    void SimulateStep()
    {
        foreach (ref WaterPoint point in points.AsSpan())
        {
            float pull = SpringStrength * (point.y - baseHeight) + Damping * point.v;
            point.y += point.v;
            point.v -= pull;
        }
        for (int i = 0; i < segmentCount; i++)
            _differences[i] = points[i + 1].y - points[i].y;
        for (int i = 0; i < segmentCount; i++)
        {
            Pull(ref points[i], _differences[i]);
            Pull(ref points[i + 1], -_differences[i]);
        }
    }

    static void Pull(ref WaterPoint point, float difference) => (point.v, point.y) = (point.v + SpeedSpread * difference, point.y + HeightSpread * difference);

    /// <summary>The second coordinate for the shader is the depth.</summary>
    void UpdateMesh()
    {
        for (int i = 0; i < pointCount; i++)
        {
            (float x, float y, _) = points[i];
            _verts[2 * i] = new(new(x, 0), Color.White.Packed, new(x, y));
            _verts[2 * i + 1] = new(new(x, y), Color.White.Packed, new(x, 0));
        }
        meshRend.Mesh.SetVertices(_verts);
    }
}
