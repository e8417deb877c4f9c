namespace Mirevale.Spare.Bodies;

/// <summary>Lets all that belongs to the one object pass through all that belongs to the other.</summary>
public class DisableColliders : Component
{
    public SceneObject objectA, objectB;

    protected override void OnCreated()
    {
        List<Collider> collidersA = [], collidersB = [];
        objectA.AllBelow(collidersA, inactive: true);
        objectB.AllBelow(collidersB, inactive: true);
        PUtils.EnableCollision(collidersA, collidersB, false);
    }
}
