using System.Globalization;
using Mirevale.Gameplay.Cameras.Shakes;
using Newtonsoft.Json.Linq;

namespace Mirevale.Equipment.Weapons;

/// <summary>Defines a weapon for <see cref="WeaponTemplates"/>.</summary>
public class WeaponFile : DataAsset, ITransientAsset, IValidatable
{
    static readonly string[] RequiredMarkers = ["muzzle", "left"];

    /// <summary>The weapon this one is a variant of. Supplies everything that isn't set here.</summary>
    public WeaponFile? Base;

    /// <summary>The name of the weapon component's class, e.g. "RifleWeapon".</summary>
    public string Class { get => field ?? Base?.Class ?? ""; set; }

    /// <summary>The weapon's sprite, pointing to the right with its origin at the right hand. Its metadata contains the positions of the left hand and the muzzle.</summary>
    public Sprite? Picture { get => field ?? Base?.Picture; set; }

    /// <summary>The sprite shown until the weapon is loaded again, for weapons with visible ammunition.</summary>
    public Sprite? Spent { get => field ?? Base?.Spent; set; }

    /// <summary>The sprite that alternates with <see cref="Picture"/> while the motor is running, for weapons with a chain or rotating barrels.</summary>
    public Sprite? Turned { get => field ?? Base?.Turned; set; }

    /// <summary>The camera shake when the player fires.</summary>
    public SO_CameraShakePreset? Shake { get => field ?? Base?.Shake; set; }

    /// <summary>The muzzle flash, a square sprite shown at its original size.</summary>
    public Sprite? Flash { get => field ?? Base?.Flash; set; }

    /// <summary>Values for the weapon component's public fields.</summary>
    public JObject Values = [];

    public Vector2 Muzzle => GetMarkerPosition("muzzle");
    public Vector2 LeftHand => GetMarkerPosition("left");

    /// <summary>Sets the weapon's fields, first those of the base weapon and then its own.</summary>
    public void Fill(SWeapon weapon)
    {
        Base?.Fill(weapon);
        Assets.Fill(weapon, Values, $"Weapon {Name}");
    }

    public IEnumerable<string> Validate()
    {
        if (!WeaponTemplates.Classes.ContainsKey(Class))
            yield return $"Class '{Class}' doesn't exist. Use {string.Join(", ", WeaponTemplates.Classes.Keys)}.";
        if (Picture == null || !RequiredMarkers.All(Picture.Metadata.ContainsKey))
            yield return $"Picture needs metadata for {string.Join(" and ", RequiredMarkers)}.";
    }

    /// <summary>Returns a marker's position in metres. The sprite's metadata stores it in sprite units, with Y pointing down.</summary>
    Vector2 GetMarkerPosition(string marker)
    {
        if (Picture?.Metadata.GetValueOrDefault(marker) is not { } positionText)
            return default;
        float[] coordinates = [.. positionText.Split(' ').Select(static number => float.Parse(number, CultureInfo.InvariantCulture))];
        return new Vector2(coordinates[0], -coordinates[1]) / Sprite.UnitsPerMetre;
    }
}
