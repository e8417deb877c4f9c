namespace Mirevale.Stick.Built.Parts;

/// <summary>Draws a polygon with its template's mesh.</summary>
public class SkinShapeController_Polygon : SkinShapeController<SkinShape_Polygon>
{
    public MeshVisual MeshRend;

    /// <summary>Along the mesh's edge.</summary>
    public LineVisual Rim;

    public override void Apply()
    {
        base.Apply();
        Colour(MeshRend, Rim);
        Rim.Width = 2 * RimWidth / MathF.Max(Thinnest, MathF.Sqrt(MathF.Abs(ShapeModel!.Scale.X * ShapeModel.Scale.Y)));   // lines are scaled with their object
    }
}
