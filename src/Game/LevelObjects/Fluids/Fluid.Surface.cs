namespace Mirevale.LevelObjects.Fluids;

/// <summary>Simulates the surface as a row of points on springs that pull their neighbours along.</summary>
public abstract partial class Fluid
{
    const int PointsPerUnit = 5;
    const int MaxSegments = 32_000;   // about the most a mesh can hold; in very wide water, segments get longer instead
    const float SpringStrength = 0.02f,   // pull towards the resting height
        Damping = 0.04f,   // fraction of the speed lost per step
        SpeedSpread = 0.4f,   // fraction of the height difference between neighbours added to their speed
        HeightSpread = 0.05f;   // fraction of the height difference between neighbours added to their height

    readonly FixedRateTimer _timer = new(60);
    float[] _heightDifferences = [];
    Vertex[] _verts = [];
    double _nextWaveTime;

    public MeshVisual meshRend,   // in front of figures
        backRend;   // behind figures
    public float waveScale = 1, noiseScale = 1, distortionTimeScale = 1;   // shader values for the ripples and glints
    public float enterBodyRadiusMul = 0.3f,   // radius of the dip, relative to the size of the body falling in
        enterBodyVelocityMul = 0.2f,   // speed of the surface, relative to the body's
        maxEnterBodyVelocity = 1;   // maximum speed of the surface

    public float baseHeight { get; private set; }   // height of the resting surface, in metres
    public float width { get; private set; }
    public int pointCount => points.Length;
    public int segmentCount => points.Length - 1;

    internal WaterPoint[] points { get; private set; } = [];

    /// <summary>Recreates the fluid with its lower left corner at the origin.</summary>
    public void CreateFluid(float width, float height)
    {
        (this.width, baseHeight) = (width, height);
        int segments = Math.Min(PointsPerUnit * Math.Max(1, (int)MathF.Ceiling(width)), MaxSegments);
        points = [.. Enumerable.Range(0, segments + 1).Select(i => new WaterPoint((float)i / segments * width, height, 0))];
        (_heightDifferences, _verts) = (new float[segments], new Vertex[2 * pointCount]);
        FluidCollider.Shape = Shape.Box(width, height, new(width / 2, height / 2));
        meshRend.Mesh = backRend.Mesh = new();
        UpdateMesh();
        meshRend.Mesh.SetTriangles([.. Enumerable.Range(0, segments).SelectMany(static k => new[] { 2 * k, 2 * k + 1, 2 * k + 3, 2 * k, 2 * k + 3, 2 * k + 2 }).Select(static i => (ushort)i)]);
    }

    /// <summary>Pushes the surface within a radius, most strongly at the centre.</summary>
    public void Push(Vector2 worldPos, Vector2 velocity, float radius)
    {
        Vector2 center = Object.ToLocal(worldPos);
        foreach (ref WaterPoint point in points.AsSpan())
            if (Vector2.Distance(center, new(point.x, point.y)) is var distance && distance < radius)
                point.v = velocity.Y * 0.4f * (1 - distance / radius);
    }

    /// <summary>Makes waves where a body breaks the surface.</summary>
    public void OnBodyEnter(Collider collider)
    {
        if (collider.Body is not { } body)
            return;
        Box box = collider.Bounds;
        Vector2 point = new(FluidCollider.ClosestPoint(box.Center).X, FluidTopLevel);   // fast bodies are already well below the surface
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

    /// <summary>Simulates the waves, but only while they are visible.</summary>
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
            _heightDifferences[i] = points[i + 1].y - points[i].y;
        for (int i = 0; i < segmentCount; i++)
        {
            PullPoint(ref points[i], _heightDifferences[i]);
            PullPoint(ref points[i + 1], -_heightDifferences[i]);
        }
    }

    static void PullPoint(ref WaterPoint point, float difference) => (point.v, point.y) = (point.v + SpeedSpread * difference, point.y + HeightSpread * difference);

    /// <summary>Updates the mesh. Its texture coordinates tell the shader how deep each point is below the surface.</summary>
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
