using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.Stick.Built;

/// <summary>A figure built from a <see cref="StickDescription"/>, limb by limb.</summary>
public abstract class BuiltFigure<TLimb> : Component, IStickRig where TLimb : BuiltLimb, new()
{
    public List<TLimb> Limbs { get; } = [];   // in the same order as in the description

    IStickRigLimb? IStickRig.GetLimb(string id) => GetLimb(id);

    public TLimb? GetLimb(string id)
    {
        foreach (TLimb limb in Limbs)
            if (limb.Id == id)
                return limb;
        return null;
    }

    /// <summary>Builds all limbs of the figure. Call this only once.</summary>
    public void CreateFromDescription(StickDescription description)
    {
        foreach (StickLimbDescription limbDescription in description.Limbs)
        {
            var limb = new TLimb { Description = limbDescription };
            TLimb? parent = GetLimb(limbDescription.Parent);
            (parent?.Object ?? Object).Add(new SceneObject(limbDescription.Id, parent is null ? default : limbDescription.Anchor, limbDescription.DefaultRotation, layer: description.PhysicsLayer) { limb });
            InitializeLimb(limb);
            Limbs.Add(limb);
        }
    }

    protected abstract void InitializeLimb(TLimb limb);
}
