namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws a polygon with its template's mesh.</summary>
public class SkinShapeController_Polygon : SkinShapeController<SkinShape_Polygon>
{
    public MeshVisual MeshRend;

    /// <summary>Along the mesh's edge.</summary>
    public LineVisual Outline;

    public override void Apply()
    {
        base.Apply();
        ApplyColors(MeshRend, Outline);
        Outline.Width = 2 * OutlineWidth / MathF.Max(MinSize, MathF.Sqrt(MathF.Abs(ShapeModel!.Scale.X * ShapeModel.Scale.Y)));   // lines are scaled with their object
    }
}
