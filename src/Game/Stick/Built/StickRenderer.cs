using Mirevale.Stick.Built.Parts;

namespace Mirevale.Stick.Built;

/// <summary>Draws a figure from its description, in the default pose and without physics.</summary>
public class StickRenderer : BuiltFigure<StickRendererLimb>
{
    /// <summary>The bounds of everything drawn, except for particles. If nothing is drawn, this is an empty box at the figure's position.</summary>
    public Box Bounds => GetAllInChildren<Visual>().Where(static visual => visual is not Particles).Select(static visual => visual.Bounds)
        .DefaultIfEmpty(Box.FromCenter(Object.Position, default)).Aggregate(static (bounds, next) => bounds.Union(next));

    protected override void InitializeLimb(StickRendererLimb limb) => SkinPartController.CreateParts(limb.Object, limb.Description);
}
