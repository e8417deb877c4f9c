using Mirevale.Stick.Behaviour;

namespace Mirevale.Stick.Core.Motion;

/// <summary>
/// A figure that thinks for itself and has stood still for a while where nobody looks rests: it stays as it stands, without physics, animation and
/// pictures, until something touches, hurts, stirs or moves it, or another comes near. Cameras have moved by then: it is there when they find it.
/// </summary>
[Order(200)]
public class Rest : FigurePart
{
    /// <summary>In seconds: until it rests, and between two looks around.</summary>
    const float Patience = 2, LookInterval = 0.1f;

    /// <summary>In metres a second, and metres.</summary>
    const float StillSpeed = 0.2f, Near = 5;

    /// <summary>Room for the largest, and for what hangs above it.</summary>
    static readonly Vector2 Surroundings = new(8);

    /// <summary>Figures that might come near others.</summary>
    static readonly List<Rest> Movers = [];

    double _stillSince, _nextLook;
    string _clip;
    bool _moves;

    public bool IsResting { get; private set; }

    /// <summary>What it carries rests with it.</summary>
    public Body? Burden;

    /// <summary>There is something to do.</summary>
    public void Stir()
    {
        _stillSince = Clock.Now;
        if (IsResting)
            Switch();
    }

    protected override void OnCreated()
    {
        Stir();
        Figure.OnHealthChangedEvent += (_, _) => Stir();
        Figure.stickStateController?.State.OnChanged += (_, _) => Stir();
    }

    protected override void OnLateFrame()
    {
        if (IsTouched || Camera.Sees(Box.FromCenter(Ragdoll.GetRootT().Position, Surroundings)))
            Stir();
        if (Clock.Now >= _nextLook)
            LookAround();
    }

    protected override void OnDisabled() => NoteMoves(false);

    /// <summary>A limb that wakes has woken all others.</summary>
    bool IsTouched => IsResting && !Ragdoll.physicsLimbs[0].rb.IsAsleep;

    void LookAround()
    {
        _nextLook = Clock.Now + LookInterval;
        NoteMoves(Figure.State.Value != SCState.physics || Array.Exists(Ragdoll.physicsLimbs, static limb => limb.rb.Velocity.LengthSquared() > StillSpeed * StillSpeed));
        if (_moves || !MayRest() || HasVisitor())
            Stir();
        else if (!IsResting && Clock.Now > _stillSince + Patience)
            Switch();
    }

    void NoteMoves(bool moves)
    {
        if (moves == _moves)
            return;
        _moves = moves;
        if (moves)
            Movers.Add(this);
        else
            Movers.Remove(this);
    }

    /// <summary>The dead need nothing of all this: their bodies fall asleep by themselves.</summary>
    bool MayRest() =>
        Figure.currentInitSettings.ownerType == StickmanOwnerType.AI && Figure.condition == SCondition.alive && Figure.RagdollState.Value == StickRagdollState.Ragdoll
        && Figure.stickStateController is null or { State.Value: StickState.Idle } && !Ragdoll.IsGrabbed.Value && (!IsResting || Skeleton.anim.State() == _clip);

    bool HasVisitor()
    {
        Vector2 place = Ragdoll.GetRootT().Position;
        foreach (Rest mover in Movers)
            if (mover != this && Vector2.DistanceSquared(mover.Figure.GetCurrentRootT().Position, place) < Near * Near)
                return true;
        return false;
    }

    void Switch()
    {
        IsResting = !IsResting;
        _clip = Skeleton.anim.State();
        Figure.EnableSAnimationObject(!IsResting);
        Figure.Enabled = Ragdoll.Enabled = !IsResting;
        foreach (SPhysicsLimb limb in Ragdoll.physicsLimbs)
        {
            limb.limbSpriteRenderer.Object.Active = !IsResting;
            Lay(limb.rb);
        }
        if (Burden != null)
            Lay(Burden);
    }

    void Lay(Body body)
    {
        if (IsResting)
            body.Sleep();
        else
            body.Wake();
    }

    [AtStart]
    static void Begin() => Movers.Clear();
}
