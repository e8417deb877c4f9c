using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons.Firearms;
using Mirevale.Equipment.Weapons.Special;
using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons;

/// <summary>One template for each weapon file: "Prefabs/Weapons/Gun_0" and so on.</summary>
static class WeaponTemplates
{
    const string Folder = "Weapons", PrefabFolder = "Prefabs/Weapons/";

    /// <summary>Between the arms, in front of the body.</summary>
    const int Order = 52;

    /// <summary>In metres, from the grip to the muzzle.</summary>
    const float MaxHipLength = 0.78f;

    /// <summary>In real seconds: in slow motion, too, each shot flashes on its own.</summary>
    const float FlashTime = 0.1f;

    /// <summary>What a weapon file can name. Each adds what no other class has.</summary>
    internal static readonly IReadOnlyDictionary<string, Func<SceneObject>> Classes = new Dictionary<string, Func<SceneObject>>
    {
        [nameof(RifleWeapon)] = CreateSimple<RifleWeapon>,
        [nameof(ShotgunWeapon)] = CreateSimple<ShotgunWeapon>,
        [nameof(SniperRifleWeapon)] = CreateSimple<SniperRifleWeapon>,
        [nameof(MinigunWeapon)] = CreateSimple<MinigunWeapon>,
        [nameof(TaserWeapon)] = static () => new("weapon") { new TaserWeapon { lightningTemplate = Assets.Get<Template>("Prefabs/LevelObjects/Shock")! } },
        [nameof(LauncherWeapon)] = SpecialWeaponTemplates.CreateLauncher,
        [nameof(BazookaWeapon)] = CreateSimple<BazookaWeapon>,
        [nameof(RayWeapon)] = CreateSimple<RayWeapon>,
        [nameof(IceWeapon)] = CreateSimple<IceWeapon>,
        [nameof(BoltWeapon)] = CreateSimple<BoltWeapon>,
        [nameof(FlamethrowerWeapon)] = SpecialWeaponTemplates.CreateFlamethrower,
        [nameof(ChainsawWeapon)] = SpecialWeaponTemplates.CreateChainsaw,
    };

    static SceneObject CreateSimple<T>() where T : SWeapon, new() => new("weapon") { new T() };

    [AtStart]
    static void RegisterTemplates()
    {
        foreach (string path in Assets.Paths<WeaponFile>(Folder))
            Templates.Add(PrefabFolder + path[(Folder.Length + 1)..], () => Build(Assets.Get<WeaponFile>(path)!));
    }

    static SceneObject Build(WeaponFile file)
    {
        SceneObject root = Classes[file.Class]();
        var weapon = root.Get<SWeapon>()!;
        (root.Name, weapon.weaponName) = (file.Name, (file.Base ?? file).Name);
        weapon.shootPoint ??= new("muzzle");   // some have more there than a hole
        weapon.shootPoint.LocalPosition = file.Muzzle;
        var picture = new SpriteVisual { Sprite = file.Picture, Order = Order };
        weapon.Side = new("side") { picture, weapon.shootPoint };
        root.Add(weapon.Side);
        if (file.Spent is { } spent)
            root.Add(new WeaponLoadVisual { Weapon = weapon, Picture = picture, Ready = file.Picture!, Spent = spent });
        if (file.Turned is { } turned)
            root.Add(new WeaponSpinAnimator { Weapon = weapon, Picture = picture, FirstFrame = file.Picture!, SecondFrame = turned });
        weapon.defaultPlacement = new(file.LeftHand);
        weapon.timingType = WeaponTimingType.realTime;
        SetUpPreview(weapon, onBack: file.Muzzle.X > MaxHipLength);
        (weapon.reloadAudioInfo, weapon.dryFireAudioInfo) = (LevelParts.WeaponSound("Reload"), LevelParts.WeaponSound("Empty"));
        weapon.shootPoint.Add(LaserSight.Build(weapon));
        if (file.Flash is { } flash)
            weapon.shotParticles = AddFlash(weapon.shootPoint, flash);
        weapon.shotCameraShake = file.Shake?.Args;
        file.Fill(weapon);
        weapon.ammoCount = weapon.maxAmmoCount;
        return root;
    }

    /// <summary>What would drag on the ground sticks up behind his shoulder.</summary>
    static void SetUpPreview(SWeapon weapon, bool onBack)
    {
        (weapon.previewPosition, weapon.previewRotation, weapon.previewScale) = (new(0.02f, -0.02f), -80, 0.85f);
        if (onBack)
            (weapon.previewPosition, weapon.previewRotation, weapon.sortingOrderPreviewOffset) = (new(-0.3f, 0.1f), 100, -20);
    }

    internal static Particles AddFlash(SceneObject muzzle, Sprite picture)
    {
        float size = picture.Size.X / Sprite.UnitsPerMetre;
        var flash = new Particles
        {
            Sprite = picture, Size = size, Lifetime = FlashTime, Speed = 0, Bursts = [new(0, 1)], Loops = false, Emits = false, Order = ParticleFactory.Order,
            InRealTime = true,   // slow motion would hold it before the muzzle
        };
        muzzle.Add(new SceneObject("flash", at: new(size / 2, 0)) { flash });
        return flash;
    }
}
