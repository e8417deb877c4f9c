namespace Korvo.Physics;

public class MColliderComponent_Point : MColliderComponent
{
    public MPointCollider PointCollider = new();

    public override IMCollider Collider => PointCollider;
}
