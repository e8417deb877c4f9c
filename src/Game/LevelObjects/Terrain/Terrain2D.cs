using Mirevale.Effects.Styles;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>Ground, hills and rocks: an outline filled with earth, with turf wherever one can stand.</summary>
public class Terrain2D : Component, IStylized
{
    /// <summary>The outline, either way round.</summary>
    public List<Vector2> Points = [];

    /// <summary>One of a row that joins others at both sides, without rim or turf's end there: its outline begins with its upper edge, and ends with two lower corners.</summary>
    public bool IsPiece;

    /// <summary>Tints the earth.</summary>
    public Color Color = Color.White;

    /// <summary>The tint that it takes from the scene's style; empty if it keeps its own.</summary>
    public string ColorId = "";

    /// <summary>Of the earth. Its shade, rim and turf lie above it.</summary>
    public int SortingOrder = -60;
    public TerrainTextures Textures;

    /// <summary>Takes the outline as its shape. Without one, nothing is stopped by it.</summary>
    public Collider? MeshCollider;

    readonly MeshVisual _earth = new();
    readonly MeshVisual _shade = new();
    readonly LineVisual _rim = new() { Closed = true, Width = 0.08f, Color = Palette.Ink };
    readonly MeshVisual _turf = new();
    readonly MeshVisual _turfEnds = new();

    public List<Vector2>? BackupPoints { get; private set; }

    Visual[] Visuals => [_earth, _shade, _rim, _turf, _turfEnds];

    /// <summary>Must be called after any change of the points from outside.</summary>
    public void SetPointsDirty()
    {
        GenerateMesh();
        SetMeshColor();
    }

    public void SetMeshColor()
    {
        _earth.Color = Color;
        foreach ((int i, Visual visual) in Visuals.Index())
            visual.Order = SortingOrder + i;
    }

    public void SetStyle(IStyle style)
    {
        if (ColorId == "" || style.GetColor(ColorId) is var color && color == SO_Style.Undefined)
            return;
        Color = color;
        SetMeshColor();
    }

    public Vector2 GetPointWorld(int index) => Object.ToWorld(Points[index]);

    public void SetPointWorld(int index, Vector2 point) => Points[index] = Object.ToLocal(point);

    /// <summary>The middle of the box around it.</summary>
    public Vector2 GetGeometryCenter() => Box.Around(Points.ToArray()).Center;

    /// <summary>Moves the origin to the middle; the ground stays where it is.</summary>
    public void OriginToGeometry()
    {
        Vector2 center = GetGeometryCenter();
        TransformPoints(point => point - center);
        Object.Position = Object.ToWorld(center);
    }

    /// <summary>Takes the object's scale into the points.</summary>
    public void ApplyScale()
    {
        Vector2 scale = Object.Scale;
        Object.Scale = Vector2.One;
        TransformPoints(point => point * scale);
    }

    /// <summary>Takes the object's turn into the points.</summary>
    public void ApplyRotation()
    {
        float angle = Object.LocalAngle;
        Object.LocalAngle = 0;
        TransformPoints(point => Geometry.Rotate(point, angle));
    }

    public void SavePoints() => BackupPoints = [.. Points];

    public void LoadPoints()
    {
        if (BackupPoints == null)
            return;
        Points = [.. BackupPoints];
        SetPointsDirty();
    }

    protected override void OnCreated()
    {
        foreach (Visual visual in Visuals)
            Object.Add(visual);
        _earth.Texture = Textures.Earth;
        SetPointsDirty();
    }

    protected override void OnDestroyed() => _shade.Texture?.Dispose();

    void TransformPoints(Func<Vector2, Vector2> transform)
    {
        Points = [.. Points.Select(transform)];
        SetPointsDirty();
    }

    /// <summary>With less than three points there is nothing to see.</summary>
    void GenerateMesh()
    {
        foreach (Visual visual in Visuals)
            visual.Enabled = Points.Count >= 3;
        if (Points.Count < 3)
            return;
        Vector2[] worldOffsets = [.. Points.Select(point => Object.ToWorld(point) - Object.Position)];
        List<TurfRun> runs = TurfRun.FindRuns(worldOffsets, IsPiece);
        FillOutline(worldOffsets, runs);
        Textures.BuildTurf(runs, ToLocalSpace, _turf, _turfEnds);
        MeshCollider?.Shape = Shape.Ground(Points);
    }

    void FillOutline(Vector2[] worldOffsets, List<TurfRun> runs)
    {
        Box bounds = Box.Around(worldOffsets);
        _shade.Texture?.Dispose();
        _shade.Texture = TerrainShade.CreateTexture(bounds, runs);
        ushort[] triangles = Polygon.Triangulate(worldOffsets);
        Fill(_earth, point => point / TerrainTextures.EarthLength);
        Fill(_shade, point => (point - bounds.Low) / bounds.Size);
        (_rim.Closed, _rim.Points) = (!IsPiece, IsPiece ? [.. Points[..^2]] : [.. Points]);

        void Fill(MeshVisual visual, Func<Vector2, Vector2> uv)
        {
            visual.Mesh.SetVertices([.. worldOffsets.Select((point, i) => new Vertex(Points[i], Color.White.Packed, uv(point)))]);
            visual.Mesh.SetTriangles(triangles);
        }
    }

    /// <summary>Turf and shade follow the world's up and down, however the ground is turned.</summary>
    Vector2 ToLocalSpace(Vector2 point) => Object.ToLocal(Object.Position + point);
}
