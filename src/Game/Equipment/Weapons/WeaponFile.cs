using Newtonsoft.Json.Linq;

namespace Mirevale.Equipment.Weapons;

/// <summary>A weapon as a designer writes it down. The template "Prefabs/Weapons/(its name)" builds it.</summary>
public class WeaponFile : DataAsset, IChecked
{
    /// <summary>Of which this one is a variant: it says only what is different.</summary>
    public WeaponFile? Base;

    /// <summary>Of the component, such as "RifleWeapon".</summary>
    public string Class { get => field ?? Base?.Class ?? ""; set; }

    /// <summary>Points to the right, and its origin is where the right hand holds it.</summary>
    public Sprite? Picture { get => field ?? Base?.Picture; set; }

    /// <summary>Where shots leave the picture.</summary>
    public Vector2? Muzzle { get => field ?? Base?.Muzzle; set; }

    /// <summary>Flares up there with each shot: square, and as large as it is drawn.</summary>
    public Sprite? Flash { get => field ?? Base?.Flash; set; }

    /// <summary>Fields of the component.</summary>
    public JObject Values = [];

    /// <summary>What the component has from this file, and from the one below.</summary>
    public void Fill(SWeapon weapon)
    {
        Base?.Fill(weapon);
        Assets.Fill(weapon, Values, $"Weapon {Name}");
    }

    public IEnumerable<string> Mistakes()
    {
        if (!WeaponTemplates.Classes.ContainsKey(Class))
            yield return $"Class '{Class}' is none of {string.Join(", ", WeaponTemplates.Classes.Keys)}.";
    }
}
