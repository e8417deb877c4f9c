namespace Korvo.Physics;

/// <summary>Registers its object in <see cref="MPhysics"/> for as long as it exists.</summary>
public class MBody : Component, IMBody
{
    public LayerSet LayerMask;
    public MColliderComponent? ColliderComponent;

    public virtual string Name => Object.Name;
    public virtual int Layer => Utils.ToSingleLayer(LayerMask);
    public virtual IMCollider Collider => ColliderComponent!.Collider!;

    protected override void OnCreated() => MPhysics.RegisterBody(this);

    protected override void OnDestroyed() => MPhysics.UnregisterBody(this);
}
