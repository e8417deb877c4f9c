namespace Mirevale.Stick.Skins;

/// <summary>Dresses a figure.</summary>
[NotBuilt]
public class EquipmentPlayerHolder : Component
{
    public void EquipAnimationController(SkinInfo skin)
    {
    }

    /// <summary>In the skin that the player wears.</summary>
    public void EquipAnimationController()
    {
    }

    public void EquipPhysicsController(SkinInfo skin)
    {
    }

    /// <summary>In the skin that the player wears.</summary>
    public void EquipPhysicsController()
    {
    }
}
