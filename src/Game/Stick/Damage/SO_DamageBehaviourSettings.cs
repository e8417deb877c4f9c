namespace Mirevale.Stick.Damage;

public class SO_DamageBehaviourSettings : DataAsset
{
    public DamageBehaviourSettings Settings;
}
