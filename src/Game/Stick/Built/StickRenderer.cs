using Mirevale.Stick.Built.Parts;

namespace Mirevale.Stick.Built;

/// <summary>A figure that is only drawn, in the pose in which it was described.</summary>
public class StickRenderer : BuiltFigure<StickRendererLimb>
{
    /// <summary>Of all that is drawn, but for what flies off it. Where nothing is, its place.</summary>
    public Box Bounds => GetAllInChildren<Visual>().Where(static visual => visual is not Particles).Select(static visual => visual.Bounds)
        .DefaultIfEmpty(Box.FromCenter(Object.Position, default)).Aggregate(static (all, one) => all.Union(one));

    protected override void InitializeLimb(StickRendererLimb limb) => SkinPartController.CreateParts(limb.Object, limb.Description);
}
