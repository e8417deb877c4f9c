namespace Korvo.Physics;

/// <summary>Takes part in the query world for as long as its object lives.</summary>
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
