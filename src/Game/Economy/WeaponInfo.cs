namespace Mirevale.Economy;

public class WeaponInfo : ProductInfo
{
    public WeaponType Type;

    /// <summary>Its name among the enemies of player-made maps.</summary>
    public string StoredWeaponName = "";

    public override string ProductId => $"weapon.{Type}";

    public override string ProductNameLKey => $"weapon.name.{Type}";
}
