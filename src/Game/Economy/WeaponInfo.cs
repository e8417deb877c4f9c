namespace Mirevale.Economy;

public class WeaponInfo : ProductInfo
{
    public WeaponType Type;

    public override string ProductId => $"weapon.{Type}";
}
