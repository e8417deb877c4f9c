namespace Mirevale.Stick.Core.Damage;

public class SO_DamageBehaviourSettings : DataAsset
{
    public DamageBehaviourSettings Settings;
}
