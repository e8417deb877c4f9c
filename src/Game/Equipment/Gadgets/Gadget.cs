using Mirevale.Core.DebugDrawing;
using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Stick.Core.Hands;

namespace Mirevale.Equipment.Gadgets;

/// <summary>What the player calls up in mid-air. Each use makes a new one, which stays in the level until he comes back to a checkpoint. Its steps come before the figure's, which it may keep from turning itself as usual.</summary>
[Order(-1)]
public abstract class Gadget : Component, IBounds
{
    readonly List<SpriteVisual> _sprites = [];
    SceneObject? _heldObject;

    public GadgetInfo Info { get; private set; }

    /// <summary>Whose gadget it is.</summary>
    public SpecialEquipmentHolder Target { get; private set; }
    public SController Stick => Target.controller;

    /// <summary>From the moment he has it in his hands until both have let go, or were torn off.</summary>
    protected bool IsHeld => _heldObject != null;

    /// <summary>He still holds it, but it does nothing any more.</summary>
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

    /// <summary>Asked of the template's sample: it reads the figure and nothing of itself that isn't authored.</summary>
    public virtual bool CanEquip(SController stick) => !stick.physicsController.isHanging;

    /// <summary>He takes it into his hands, and no longer has it on his back.</summary>
    protected virtual void OnEquip() => Target.PreviewGadget?.Show(false);

    /// <summary>He has let go of it. If he has another one, that is on his back.</summary>
    protected virtual void OnUnequip() => Target.PreviewGadget?.Show(Target.HasUses);

    /// <summary>On his legs, to what is left to be done.</summary>
    protected void ResumeWalking()
    {
        if (GameSystem.inst.Exists())
            Stick.SetOrientation(GameSystem.inst.GetWalkDirection(Stick.GetCurrentRootT().Position.X));
        Stick.movement.Walk();
    }

    /// <summary>Both hands hold it there at once, even if they would rest.</summary>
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
