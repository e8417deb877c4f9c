namespace Korvo.Physics;

public class MColliderComponent_Bounds : MColliderComponent
{
    public MBoundsCollider BoundsCollider = new();

    public override IMCollider Collider => BoundsCollider;
}
