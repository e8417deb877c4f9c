using Mirevale.LevelObjects.Terrain;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>A convex building block. Scaling doesn't stretch its texture or outline, and touching blocks hide the turf between them.</summary>
public class Block : Component, IDyeable
{
    const float OutlineWidth = 0.08f;
    const int Order = -58;

    static int _changeCount;   // incremented when any block changes, so its neighbours update their turf

    public BlockForm Form;
    public TerrainTextures? Cover;   // e.g. grass on the upper edges; hidden where another block touches it
    public bool IsCoverTinted;
    public Color BaseColor = Color.White;   // tints the texture, which is white

    public Color Color
    {
        get;
        set
        {
            field = value;
            Face.Color = Dye.Apply(BaseColor, value);
            Outline.Color = Palette.Ink.Faded(value.A);
            Turf.Color = TurfEnds.Color = IsCoverTinted ? Face.Color : Color.White.Faded(value.A);
        }
    } = Color.White;

    public bool IsMovable;   // movable blocks don't hide their neighbours' turf
    public Collider Collider;
    public LineVisual Outline = new() { Order = Order, SubOrder = -1, Closed = true };
    public MeshVisual Face = new() { Order = Order }, Turf = new() { Order = Order, SubOrder = 1 }, TurfEnds = new() { Order = Order, SubOrder = 2 };

    /// <summary>The outline and the turf, which don't count towards the block's size.</summary>
    public Visual[] TrimVisuals => [Outline, Turf, TurfEnds];

    (Transform2D, int, bool, bool) _state;
    int _lastChangeCount;

    protected override void OnCreated()
    {
        Color = Color;
        Face.Mesh.SetTriangles(Form.Triangles);
        Outline.Points = Form.Outline;
        UpdateShape();
    }

    protected override void OnStarted()
    {
        (_state, _changeCount) = (State, _changeCount + 1);
        Refresh();
        Enabled = Game.IsMapEditor;   // outside the map editor, turf isn't updated after the start
    }

    protected override void OnFrame()
    {
        if (_state != State)
            (_state, _changeCount) = (State, _changeCount + 1);
        if (_lastChangeCount != _changeCount && Outline.IsVisible)
            Refresh();
    }

    protected override void OnDestroyed() => _changeCount++;

    void Refresh()
    {
        _lastChangeCount = _changeCount;
        UpdateShape();
        if (Cover != null)
            BuildTurf(Cover);
    }

    void UpdateShape()
    {
        Vector2 scale = Object.WorldScale;
        Face.Mesh.SetVertices(Array.ConvertAll(Form.Outline, point => new Vertex(point, Color.White.Packed, (point + Vector2.One) * scale / TerrainTextures.EarthLength)));
        Outline.Width = OutlineWidth / MathF.Sqrt(scale.X * scale.Y);
        if (Form.GetShape(scale) is var shape && shape != Collider.Shape)
            Collider.Shape = shape;
    }

    void BuildTurf(TerrainTextures cover)
    {
        Vector2[] outline = WorldOutline;
        List<TurfRun> runs = TurfRun.FindRuns(outline);
        Box bounds = Box.Around(outline), searchArea = bounds.Expanded(0.1f);
        var neighbors = new Collider[256];
        int count = Physics.OverlapBox(searchArea.Center, searchArea.Size, 0, Layers.CreateSet("ground"), neighbors, includeTriggers: false);
        for (int i = 0; i < count && runs.Count > 0; i++)
            if (neighbors[i].Get<Block>() is { IsMovable: false } other && other.IsInFrontOf(this) is var isInFront && (isInFront || bounds.Union(neighbors[i].Bounds) != bounds))
                runs = [.. runs.SelectMany(run => run.Subtract(other.WorldOutline, isInFront))];
        Turf.Enabled = TurfEnds.Enabled = runs.Count > 0;
        cover.BuildTurf(runs, Object.ToLocal, Turf, TurfEnds);
    }

    /// <summary>Everything about this block that affects its neighbours' turf.</summary>
    (Transform2D, int, bool, bool) State => (Object.LocalTransform, Face.Order, Collider.Enabled, IsMovable);

    bool IsInFrontOf(Block other) => Face.Order == other.Face.Order ? Object.Id > other.Object.Id : Face.Order > other.Face.Order;

    Vector2[] WorldOutline => Array.ConvertAll(Form.Outline, Object.ToWorld);
}
