namespace Tolvar.Shared;

/// <summary>A map's rules. The editor's settings screen shows a field for each, in this order.</summary>
public class ConfigModel
{
    [ValueRange(0, 999), LocalizedKey("MapConfig.MaxLives")]
    public int MaxLives;

    [ValueRange(1, 500), LocalizedKey("MapConfig.PlayerHealthMod")]
    public float PlayerHealthMod = 100;

    [ValueRange(1, 500), LocalizedKey("MapConfig.EnemyHealthMod")]
    public float EnemyHealthMod = 60;

    [LocalizedKey("MapConfig.AllowedWeapon")]
    public WeaponType AllowedWeapon = WeaponType.Any;

    [LocalizedKey("MapConfig.AllowedGadget")]
    public GadgetType AllowedGadget = GadgetType.Any;

    [LocalizedKey("MapConfig.OnlyAllowedStunts")]
    public bool OnlyAllowedStunts;

    /// <summary>The IDs of the allowed stunts.</summary>
    [DisplayIf(nameof(OnlyAllowedStunts)), LocalizedKey("MapConfig.AllowedStunts")]
    public List<string> AllowedStunts = [];

    [LocalizedKey("MapConfig.HasTimeLimit")]
    public bool HasTimeLimit;

    [ValueRange(1, 999), DisplayIf(nameof(HasTimeLimit)), LocalizedKey("MapConfig.TimeLimit")]
    public float TimeLimit = 5;   // seconds
}
