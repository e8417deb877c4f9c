using Mirevale.Core.DebugDrawing;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Gadgets;

/// <summary>An item that carries the player through the air, e.g. a parachute. Each use creates a new instance, which is removed when the player returns to a checkpoint, if not earlier.</summary>
[Order(-1)]   // before the figure applies its torque, so gadgets can override it
public abstract class Gadget : Component, IBounds
{
    readonly List<SpriteVisual> _sprites = [];
    SceneObject? _heldObject;

    public GadgetInfo Info { get; private set; }
    public SpecialEquipmentHolder Target { get; private set; }
    public SController Stick => Target.controller;

    /// <summary>Whether at least one of the figure's hands is still holding the gadget.</summary>
    protected bool IsHeld => _heldObject != null;

    /// <summary>Whether the gadget is used up but still in the figure's hands.</summary>
    public virtual bool IsUsedUp => false;

    public void Equip(SpecialEquipmentHolder target, GadgetInfo info)
    {
        (Target, Info) = (target, info);
        this.Listen<OnInGameRestartEvent>(_ => Object.Destroy());
        OnEquip();
    }

    public void PutDown()
    {
        Stick.Ungrab();
        Release();
    }

    public Box GetBounds()
    {
        GetAllInChildren(_sprites);
        return VisualBounds.Compute(Object, _sprites);
    }

    public Color GetBoundsColor() => BoundsColors.Green;

    /// <summary>Returns whether the figure can use the gadget right now. Called on a shared sample instance, so it must not depend on the gadget's state.</summary>
    public virtual bool CanEquip(SController stick) => !stick.physicsController.isHanging;

    /// <summary>Called when the figure takes the gadget in its hands. Hides the preview on its back.</summary>
    protected virtual void OnEquip() => Target.PreviewGadget?.Show(false);

    /// <summary>Called when the figure lets go of the gadget. Shows the preview on its back again if there are uses left.</summary>
    protected virtual void OnUnequip() => Target.PreviewGadget?.Show(Target.HasUses);

    /// <summary>Gets the figure back on its feet and walking towards the next objective.</summary>
    protected void ResumeWalking()
    {
        if (GameSystem.inst.Exists())
            Stick.SetOrientation(GameSystem.inst.GetWalkDirection(Stick.GetCurrentRootT().Position.X));
        Stick.movement.Walk();
    }

    /// <summary>Makes both hands grab the object immediately, even if they have only just let go of something else.</summary>
    protected void AttachToHands(SceneObject heldObject, Vector2 position)
    {
        _heldObject = heldObject;
        foreach (GrabLimb hand in Stick.physicsController.grabLimbs)
        {
            Stick.physicsController.StretchArm(hand, position);
            hand.lastGrabTime = double.NegativeInfinity;
            Stick.physicsController.TryGrab(hand, heldObject, position);
        }
    }

    protected override void OnFixedStep()
    {
        if (IsHeld && !IsInHands())
            Release();
    }

    void Release()
    {
        _heldObject = null;
        OnUnequip();
    }

    bool IsInHands()
    {
        foreach (GrabLimb hand in Stick.physicsController.grabLimbs)
            if (hand.state == GrabLimbState.grab && hand.lastGrabObject == _heldObject)
                return true;
        return false;
    }
}
