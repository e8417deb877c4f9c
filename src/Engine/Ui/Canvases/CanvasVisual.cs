namespace Engine;

/// <summary>Stands for a canvas among the visuals of the world.</summary>
sealed class CanvasVisual(Canvas canvas) : Visual
{
    public override Box LocalBounds => Object.Rect!.Rect;

    internal override void Draw(IRenderer renderer, Camera camera) => Canvases.Draw(canvas, renderer, camera);
}
