using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.Stick.Built;

/// <summary>A figure whose limbs are built from a description, one on the other.</summary>
public abstract class BuiltFigure<TLimb> : Component, IStickRig where TLimb : BuiltLimb, new()
{
    /// <summary>In the description's order.</summary>
    public List<TLimb> Limbs { get; } = [];

    IStickRigLimb? IStickRig.GetLimb(string id) => GetLimb(id);

    public TLimb? GetLimb(string id)
    {
        foreach (TLimb limb in Limbs)
            if (limb.Id == id)
                return limb;
        return null;
    }

    /// <summary>To be called once.</summary>
    public void CreateFromDescription(StickDescription description)
    {
        foreach (StickLimbDescription each in description.Limbs)
        {
            var limb = new TLimb { Description = each };
            TLimb? parent = GetLimb(each.Parent);
            (parent?.Object ?? Object).Add(new SceneObject(each.Id, parent is null ? default : each.Anchor, each.DefaultRotation, layer: description.PhysicsLayer) { limb });
            InitializeLimb(limb);
            Limbs.Add(limb);
        }
    }

    protected abstract void InitializeLimb(TLimb limb);
}
