namespace Engine;

/// <summary>Draws a canvas in the world, sorted in among the other visuals.</summary>
sealed class CanvasVisual(Canvas canvas) : Visual
{
    public override Box LocalBounds => Object.Rect!.Rect;

    internal override void Draw(IRenderer renderer, Camera camera) => Canvases.Draw(canvas, renderer, camera);
}
