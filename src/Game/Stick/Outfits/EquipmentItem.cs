namespace Mirevale.Stick.Outfits;

/// <summary>Something a figure can wear.</summary>
public abstract class EquipmentItem : Component
{
    public bool isEquiped { get; private set; }
    public EquipTargetType targetType { get; private set; }

    public virtual void Equip(EquipTargetType target, ISLimbsHolder skeleton, SOrientation orientation)
    {
        isEquiped = true;
        targetType = target;
    }

    public virtual void Unequip() => isEquiped = false;
}
