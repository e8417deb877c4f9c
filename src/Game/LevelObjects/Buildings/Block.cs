using Mirevale.LevelObjects.Terrain;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A convex solid of one material. Scaled, it shows more of it, while its rim keeps its width; and neighbours grow together.</summary>
public class Block : Component, IDyeable
{
    const float RimWidth = 0.08f;
    const int Order = -58;

    /// <summary>Grows with every change of any block, so that its neighbours know.</summary>
    static int changes;

    public BlockForm Form;

    /// <summary>Its turf, or what serves as such, lies on the upper edges wherever nothing else is built on them.</summary>
    public TerrainLook? Cover;

    /// <summary>Its cover is of the same material.</summary>
    public bool HasOwnCover;

    /// <summary>The colour of its material, whose picture is white.</summary>
    public Color Nature = Color.White;

    public Color Color
    {
        get;
        set
        {
            field = value;
            Face.Color = Dye.On(Nature, value);
            Rim.Color = Paint.Ink.Faded(value.A);
            Turf.Color = TurfEnds.Color = HasOwnCover ? Face.Color : Color.White.Faded(value.A);
        }
    } = Color.White;

    /// <summary>It moves about: turf grows below it.</summary>
    public bool IsLoose;

    public Collider Collider;
    public LineVisual Rim = new() { Order = Order, SubOrder = -1, Closed = true };
    public MeshVisual Face = new() { Order = Order }, Turf = new() { Order = Order, SubOrder = 1 }, TurfEnds = new() { Order = Order, SubOrder = 2 };

    /// <summary>What lies around its face, or on it.</summary>
    public Visual[] Trim => [Rim, Turf, TurfEnds];

    (Transform2D, int, bool, bool) _state;
    int _changesSeen;

    protected override void OnCreated()
    {
        Color = Color;
        Face.Mesh.SetTriangles(Form.Triangles);
        Rim.Points = Form.Outline;
        Fit();
    }

    /// <summary>By then it and its neighbours are in their places, and only in the editor they leave them again.</summary>
    protected override void OnStarted()
    {
        (_state, changes) = (State, changes + 1);
        Refresh();
        Enabled = Game.IsMapEditor;
    }

    protected override void OnFrame()
    {
        if (_state != State)
            (_state, changes) = (State, changes + 1);
        if (_changesSeen != changes && Rim.IsVisible)
            Refresh();
    }

    protected override void OnDestroyed() => changes++;

    void Refresh()
    {
        _changesSeen = changes;
        Fit();
        if (Cover != null)
            LayTurf(Cover);
    }

    void Fit()
    {
        Vector2 scale = Object.WorldScale;
        Face.Mesh.SetVertices(Array.ConvertAll(Form.Outline, point => new Vertex(point, Color.White.Packed, (point + Vector2.One) * scale / TerrainLook.EarthLength)));
        Rim.Width = RimWidth / MathF.Sqrt(scale.X * scale.Y);
        if (Form.ShapeAt(scale) is var shape && shape != Collider.Shape)
            Collider.Shape = shape;
    }

    void LayTurf(TerrainLook cover)
    {
        Vector2[] outline = WorldOutline;
        List<TurfRun> runs = TurfRun.FindOn(outline);
        Box own = Box.Around(outline), near = own.Expanded(0.1f);
        var around = new Collider[256];
        int count = Physics.OverlapBox(near.Center, near.Size, 0, Layers.Set("ground"), around, triggers: false);
        for (int i = 0; i < count && runs.Count > 0; i++)
            if (around[i].Get<Block>() is { IsLoose: false } other && other.LiesBefore(this) is var isBefore && (isBefore || own.Union(around[i].Bounds) != own))
                runs = [.. runs.SelectMany(run => run.Without(other.WorldOutline, isBefore))];
        Turf.Enabled = TurfEnds.Enabled = runs.Count > 0;
        cover.Lay(runs, Object.ToLocal, Turf, TurfEnds);
    }

    /// <summary>All that its neighbours depend on.</summary>
    (Transform2D, int, bool, bool) State => (Object.LocalTransform, Face.Order, Collider.Enabled, IsLoose);

    bool LiesBefore(Block other) => Face.Order == other.Face.Order ? Object.Id > other.Object.Id : Face.Order > other.Face.Order;

    Vector2[] WorldOutline => Array.ConvertAll(Form.Outline, Object.ToWorld);
}
