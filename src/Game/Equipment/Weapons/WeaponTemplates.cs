using Mirevale.Equipment.Weapons.Firearms;

namespace Mirevale.Equipment.Weapons;

/// <summary>One template for each weapon file: "Prefabs/Weapons/Gun_0" and so on.</summary>
static class WeaponTemplates
{
    const string Folder = "Weapons", Prefabs = "Prefabs/Weapons/";

    /// <summary>Between the arms, in front of the body.</summary>
    const int Order = 52;

    /// <summary>What a weapon file can name. Each adds what no other class has.</summary>
    internal static readonly IReadOnlyDictionary<string, Func<SceneObject>> Classes = new Dictionary<string, Func<SceneObject>>
    {
        [nameof(RifleWeapon)] = static () => new("weapon") { new RifleWeapon() },
    };

    [AtStart]
    static void Begin()
    {
        foreach (string path in Assets.Paths<WeaponFile>(Folder))
            Templates.Add(Prefabs + path[(Folder.Length + 1)..], () => Build(Assets.Get<WeaponFile>(path)!));
    }

    static SceneObject Build(WeaponFile file)
    {
        SceneObject whole = Classes[file.Class]();
        var weapon = whole.Get<SWeapon>()!;
        whole.Name = weapon.weaponName = file.Name;
        weapon.shootPoint = new("muzzle", at: file.Muzzle ?? default);
        weapon.Side = new("side") { new SpriteVisual { Sprite = file.Picture, Order = Order }, weapon.shootPoint };
        whole.Add(weapon.Side);
        file.Fill(weapon);
        return whole;
    }
}
