namespace Mirevale.Editor.View;

/// <summary>Lines behind the map that help to measure.</summary>
public class WorldGrid : Component
{
    public MeshVisual meshRend;
    public Camera targetCamera;

    /// <summary>Of a cell, in metres.</summary>
    public float gridScale = 1;
}
