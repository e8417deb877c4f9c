namespace Mirevale.Unused.Bodies;

/// <summary>Disables collisions between two objects and all their children.</summary>
public class DisableColliders : Component
{
    public SceneObject objectA, objectB;

    protected override void OnCreated()
    {
        List<Collider> collidersA = [], collidersB = [];
        objectA.GetAllInChildren(collidersA, includeInactive: true);
        objectB.GetAllInChildren(collidersB, includeInactive: true);
        PUtils.EnableCollision(collidersA, collidersB, false);
    }
}
