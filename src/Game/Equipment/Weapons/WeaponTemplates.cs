using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons.Firearms;
using Mirevale.Equipment.Weapons.Special;
using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons;

/// <summary>Creates a template for every <see cref="WeaponFile"/>, e.g. "Prefabs/Weapons/Gun_0".</summary>
static class WeaponTemplates
{
    const string Folder = "Weapons", PrefabFolder = "Prefabs/Weapons/";

    const int Order = 52;   // between the torso and the near arm
    const float MaxHipLength = 0.78f;   // metres from the grip to the muzzle; longer weapons are carried on the back
    const float FlashTime = 0.1f;   // seconds (real time), so shots flash separately even in slow motion

    /// <summary>Maps the classes a weapon file can name to methods that create such a weapon, with all its special parts.</summary>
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
        weapon.shootPoint ??= new("muzzle");   // some classes already have a muzzle with extra parts
        weapon.shootPoint.LocalPosition = file.Muzzle;
        var visual = new SpriteVisual { Sprite = file.Picture, Order = Order };
        weapon.MirroredPart = new("mirrored part") { visual, weapon.shootPoint };
        root.Add(weapon.MirroredPart);
        if (file.Spent is { } spent)
            root.Add(new WeaponLoadVisual { Weapon = weapon, WeaponVisual = visual, Ready = file.Picture!, Spent = spent });
        if (file.Turned is { } turned)
            root.Add(new WeaponSpinAnimator { Weapon = weapon, WeaponVisual = visual, FirstFrame = file.Picture!, SecondFrame = turned });
        weapon.defaultPlacement = new(file.LeftHand);
        weapon.timingType = WeaponTimingType.realTime;
        SetUpPreview(weapon, onBack: file.Muzzle.X > MaxHipLength);
        (weapon.reloadAudioInfo, weapon.dryFireAudioInfo) = (LevelParts.GetWeaponSound("Reload"), LevelParts.GetWeaponSound("Empty"));
        weapon.shootPoint.Add(LaserSight.Build(weapon));
        if (file.Flash is { } flash)
            weapon.shotParticles = AddFlash(weapon.shootPoint, flash);
        weapon.shotCameraShake = file.Shake?.Args;
        file.Fill(weapon);
        weapon.ammoCount = weapon.maxAmmoCount;
        return root;
    }

    /// <summary>Sets how the weapon is carried: at the hip, or on the back if it would drag on the ground.</summary>
    static void SetUpPreview(SWeapon weapon, bool onBack)
    {
        (weapon.previewPosition, weapon.previewRotation, weapon.previewScale) = (new(0.02f, -0.02f), -80, 0.85f);
        if (onBack)
            (weapon.previewPosition, weapon.previewRotation, weapon.sortingOrderPreviewOffset) = (new(-0.3f, 0.1f), 100, -20);
    }

    internal static Particles AddFlash(SceneObject muzzle, Sprite sprite)
    {
        float size = sprite.Size.X / Sprite.UnitsPerMetre;
        var flash = new Particles
        {
            Sprite = sprite, Size = size, Lifetime = FlashTime, Speed = 0, Bursts = [new(0, 1)], Loops = false, Emits = false, Order = ParticleFactory.Order,
            InRealTime = true,   // in slow motion, the flash would hang in front of the muzzle
        };
        muzzle.Add(new SceneObject("flash", position: new(size / 2, 0)) { flash });
        return flash;
    }
}
