using Mirevale.Effects.Styles;

namespace Mirevale.LevelObjects.Terrain;

/// <summary>Ground, hills and rocks: an outline filled with earth, with turf wherever figures can stand.</summary>
public class Terrain2D : Component, IStylized
{
    public List<Vector2> Points = [];   // the outline, clockwise or counter-clockwise

    /// <summary>Whether this terrain is part of a longer stretch, so it has no rim or turf ends where it meets its neighbours. The outline has to start with the top edge and end with the two bottom corners.</summary>
    public bool IsPiece;
    public Color Color = Color.White;   // tints the earth
    public string ColorId = "";   // the colour to take from the scene's style, or empty to keep the current one
    public int SortingOrder = -60;   // drawing order of the earth; the shade, rim and turf use the next four numbers
    public TerrainTextures Textures;

    /// <summary>Receives the shape of the outline. If null, the terrain isn't solid.</summary>
    public Collider? MeshCollider;

    readonly MeshVisual _earth = new();
    readonly MeshVisual _shade = new();
    readonly LineVisual _rim = new() { Closed = true, Width = 0.08f, Color = Palette.Ink };
    readonly MeshVisual _turf = new();
    readonly MeshVisual _turfEnds = new();

    public List<Vector2>? BackupPoints { get; private set; }

    Visual[] Visuals => [_earth, _shade, _rim, _turf, _turfEnds];

    /// <summary>Rebuilds the terrain. Call this after changing the points directly.</summary>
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

    /// <summary>Returns the centre of the terrain's bounding box, in local space.</summary>
    public Vector2 GetGeometryCenter() => Box.Around(Points.ToArray()).Center;

    /// <summary>Moves the origin to the centre without moving the terrain.</summary>
    public void OriginToGeometry()
    {
        Vector2 center = GetGeometryCenter();
        TransformPoints(point => point - center);
        Object.Position = Object.ToWorld(center);
    }

    /// <summary>Applies the object's scale to the points, then resets it.</summary>
    public void ApplyScale()
    {
        Vector2 scale = Object.Scale;
        Object.Scale = Vector2.One;
        TransformPoints(point => point * scale);
    }

    /// <summary>Applies the object's rotation to the points, then resets it.</summary>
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

    /// <summary>Rebuilds all meshes, or hides them if there are fewer than three points.</summary>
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

    /// <summary>Converts a world-space offset to a point in local space. Turf and shade are built in world space because they depend on which way is up.</summary>
    Vector2 ToLocalSpace(Vector2 point) => Object.ToLocal(Object.Position + point);
}
