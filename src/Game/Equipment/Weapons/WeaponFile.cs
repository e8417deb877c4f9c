using System.Globalization;
using Mirevale.Gameplay.Cameras.Shakes;
using Newtonsoft.Json.Linq;

namespace Mirevale.Equipment.Weapons;

/// <summary>A weapon as a designer writes it down. The template "Prefabs/Weapons/(its name)" builds it.</summary>
public class WeaponFile : DataAsset, ITransientAsset, IValidatable
{
    static readonly string[] RequiredMarkers = ["muzzle", "left"];

    /// <summary>Of which this one is a variant: it says only what is different.</summary>
    public WeaponFile? Base;

    /// <summary>Of the component, such as "RifleWeapon".</summary>
    public string Class { get => field ?? Base?.Class ?? ""; set; }

    /// <summary>Points to the right, and its origin is where the right hand holds it. It tells where the left one does, and where shots leave it.</summary>
    public Sprite? Picture { get => field ?? Base?.Picture; set; }

    /// <summary>How it looks until it is ready again, if one sees what it shoots.</summary>
    public Sprite? Spent { get => field ?? Base?.Spent; set; }

    /// <summary>How it looks when its engine has moved on by half a step, if it has one.</summary>
    public Sprite? Turned { get => field ?? Base?.Turned; set; }

    /// <summary>Of the player's camera.</summary>
    public SO_CameraShakePreset? Shake { get => field ?? Base?.Shake; set; }

    /// <summary>Flares up there with each shot: square, and as large as it is drawn.</summary>
    public Sprite? Flash { get => field ?? Base?.Flash; set; }

    /// <summary>Fields of the component.</summary>
    public JObject Values = [];

    public Vector2 Muzzle => GetMarkerPosition("muzzle");
    public Vector2 LeftHand => GetMarkerPosition("left");

    /// <summary>What the component has from this file, and from the one below.</summary>
    public void Fill(SWeapon weapon)
    {
        Base?.Fill(weapon);
        Assets.Fill(weapon, Values, $"Weapon {Name}");
    }

    public IEnumerable<string> Validate()
    {
        if (!WeaponTemplates.Classes.ContainsKey(Class))
            yield return $"Class '{Class}' is none of {string.Join(", ", WeaponTemplates.Classes.Keys)}.";
        if (Picture == null || !RequiredMarkers.All(Picture.Metadata.ContainsKey))
            yield return $"Its picture doesn't tell {string.Join(" and ", RequiredMarkers)}.";
    }

    /// <summary>The picture counts in its units, downwards.</summary>
    Vector2 GetMarkerPosition(string marker)
    {
        if (Picture?.Metadata.GetValueOrDefault(marker) is not { } place)
            return default;
        float[] coordinates = [.. place.Split(' ').Select(static number => float.Parse(number, CultureInfo.InvariantCulture))];
        return new Vector2(coordinates[0], -coordinates[1]) / Sprite.UnitsPerMetre;
    }
}
