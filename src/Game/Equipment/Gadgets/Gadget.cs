using Mirevale.Economy.Products;
using Mirevale.Stick.Core;

namespace Mirevale.Equipment.Gadgets;

/// <summary>What the player calls up in mid-air. Each use makes a new one, which decides itself how it holds on to him and when it leaves.</summary>
public abstract class Gadget : Component
{
    public GadgetInfo Info { get; private set; }

    /// <summary>Whose gadget it is.</summary>
    public SpecialEquipmentHolder Target { get; private set; }
    public SController Stick => Target.controller;

    public void Equip(SpecialEquipmentHolder target, GadgetInfo info)
    {
        (Target, Info) = (target, info);
        OnEquip();
    }

    /// <summary>Asked of the template's sample: it reads the figure and nothing of itself that isn't authored.</summary>
    public virtual bool CanEquip(SController stick) => !stick.physicsController.isGrabbing;

    /// <summary>It is in his hands, and no longer on his back.</summary>
    protected virtual void OnEquip() => Target.PreviewGadget?.Show(false);

    /// <summary>He has let go of it. If he has another one, that is on his back.</summary>
    protected virtual void OnUnequip() => Target.PreviewGadget?.Show(Target.HasUses);
}
