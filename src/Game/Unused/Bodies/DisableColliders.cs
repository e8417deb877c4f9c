namespace Mirevale.Unused.Bodies;

/// <summary>Lets all that belongs to the one object pass through all that belongs to the other.</summary>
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
