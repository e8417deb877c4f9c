namespace Korvo.Physics;

public class MColliderComponent_Sphere : MColliderComponent
{
    public MSphereCollider SphereCollider = new();

    public override IMCollider Collider => SphereCollider;
}
