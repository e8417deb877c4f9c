namespace Mirevale.Editor.View;

/// <summary>Draws a grid behind the map that always fills the view.</summary>
[Order(UpdateOrder)]
public class WorldGrid : Component
{
    const int UpdateOrder = 102,   // after the camera has moved
        SortingOrder = -890;   // in front of the backdrop

    public float gridScale = 1;   // metres per cell
    public MapEditorCamera Camera;

    MeshVisual _lines;

    protected override void OnCreated()
    {
        _lines = Object.Add(new MeshVisual { Order = SortingOrder, Shader = Assets.Get<Shader>("FX/Grid"), Values = new() });
        _lines.Mesh.SetTriangles([0, 1, 2, 0, 2, 3]);
    }

    protected override void OnLateFrame()
    {
        Box view = Camera.Camera.View;
        _lines.Mesh.SetVertices([CreateCorner(view.Low), CreateCorner(new(view.Low.X, view.High.Y)), CreateCorner(view.High), CreateCorner(new(view.High.X, view.Low.Y))]);
        _lines.Values!.Set("inverted_grid_scale", 1 / gridScale);

        static Vertex CreateCorner(Vector2 position) => new(position, Color.White.Packed, position);
    }
}
