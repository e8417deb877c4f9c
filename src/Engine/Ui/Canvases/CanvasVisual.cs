namespace Engine;

/// <summary>Stands for a canvas among the visuals of the world.</summary>
sealed class CanvasVisual(Canvas canvas) : Visual
{
    public override Box LocalBounds => Object.Rect!.Rect;

    internal override void Draw(IPainter painter, Camera camera) => Canvases.Draw(canvas, painter, camera);
}
