using Mirevale.LevelObjects.Terrain;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A convex solid of one material. Scaled, it shows more of it, while its rim keeps its width; and neighbours grow together.</summary>
public class Block : Component, IDyeable
{
    const float RimWidth = 0.08f;
    const int Order = -58;

    /// <summary>Grows with every change of any block, so that its neighbours know.</summary>
    static int changeCount;

    public BlockForm Form;

    /// <summary>Its turf, or what serves as such, lies on the upper edges wherever nothing else is built on them.</summary>
    public TerrainTextures? Cover;

    /// <summary>Its cover is of the same material.</summary>
    public bool HasOwnCover;

    /// <summary>The colour of its material, whose picture is white.</summary>
    public Color BaseColor = Color.White;

    public Color Color
    {
        get;
        set
        {
            field = value;
            Face.Color = Dye.Apply(BaseColor, value);
            Rim.Color = Palette.Ink.Faded(value.A);
            Turf.Color = TurfEnds.Color = HasOwnCover ? Face.Color : Color.White.Faded(value.A);
        }
    } = Color.White;

    /// <summary>It moves about: turf grows below it.</summary>
    public bool IsMovable;

    public Collider Collider;
    public LineVisual Rim = new() { Order = Order, SubOrder = -1, Closed = true };
    public MeshVisual Face = new() { Order = Order }, Turf = new() { Order = Order, SubOrder = 1 }, TurfEnds = new() { Order = Order, SubOrder = 2 };

    /// <summary>What lies around its face, or on it.</summary>
    public Visual[] Trim => [Rim, Turf, TurfEnds];

    (Transform2D, int, bool, bool) _state;
    int _lastChangeCount;

    protected override void OnCreated()
    {
        Color = Color;
        Face.Mesh.SetTriangles(Form.Triangles);
        Rim.Points = Form.Outline;
        UpdateShape();
    }

    /// <summary>By then it and its neighbours are in their places, and only in the editor they leave them again.</summary>
    protected override void OnStarted()
    {
        (_state, changeCount) = (State, changeCount + 1);
        Refresh();
        Enabled = Game.IsMapEditor;
    }

    protected override void OnFrame()
    {
        if (_state != State)
            (_state, changeCount) = (State, changeCount + 1);
        if (_lastChangeCount != changeCount && Rim.IsVisible)
            Refresh();
    }

    protected override void OnDestroyed() => changeCount++;

    void Refresh()
    {
        _lastChangeCount = changeCount;
        UpdateShape();
        if (Cover != null)
            BuildTurf(Cover);
    }

    void UpdateShape()
    {
        Vector2 scale = Object.WorldScale;
        Face.Mesh.SetVertices(Array.ConvertAll(Form.Outline, point => new Vertex(point, Color.White.Packed, (point + Vector2.One) * scale / TerrainTextures.EarthLength)));
        Rim.Width = RimWidth / MathF.Sqrt(scale.X * scale.Y);
        if (Form.ShapeAt(scale) is var shape && shape != Collider.Shape)
            Collider.Shape = shape;
    }

    void BuildTurf(TerrainTextures cover)
    {
        Vector2[] outline = WorldOutline;
        List<TurfRun> runs = TurfRun.FindRuns(outline);
        Box bounds = Box.Around(outline), searchArea = bounds.Expanded(0.1f);
        var neighbors = new Collider[256];
        int count = Physics.OverlapBox(searchArea.Center, searchArea.Size, 0, Layers.Set("ground"), neighbors, triggers: false);
        for (int i = 0; i < count && runs.Count > 0; i++)
            if (neighbors[i].Get<Block>() is { IsMovable: false } other && other.IsInFrontOf(this) is var isInFront && (isInFront || bounds.Union(neighbors[i].Bounds) != bounds))
                runs = [.. runs.SelectMany(run => run.Subtract(other.WorldOutline, isInFront))];
        Turf.Enabled = TurfEnds.Enabled = runs.Count > 0;
        cover.BuildTurf(runs, Object.ToLocal, Turf, TurfEnds);
    }

    /// <summary>All that its neighbours depend on.</summary>
    (Transform2D, int, bool, bool) State => (Object.LocalTransform, Face.Order, Collider.Enabled, IsMovable);

    bool IsInFrontOf(Block other) => Face.Order == other.Face.Order ? Object.Id > other.Object.Id : Face.Order > other.Face.Order;

    Vector2[] WorldOutline => Array.ConvertAll(Form.Outline, Object.ToWorld);
}
