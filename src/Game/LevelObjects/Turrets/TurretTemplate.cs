using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Firearms;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Turrets;

static class TurretTemplate
{
    const int Order = -40;
    const string Sheet = "Props/turret#";

    static readonly Vector2 NeckPosition = new(0, 0.78f);   // where the head turns, relative to the ground below

    [Template("Prefabs/LevelObjects/Turret")]
    internal static SceneObject Build()
    {
        TurretVisuals visuals = CreateVisuals();
        SceneObject muzzle = new("muzzle", position: new(0.76f, -0.02f)) { visuals.GunSmokeParticles };
        visuals.Searchlight.Beam.t = muzzle;
        visuals.Searchlight.Object.Add(LaserBeam.Build(visuals.Searchlight.Beam));
        visuals.MuzzleFlash = WeaponTemplates.AddFlash(muzzle, Assets.Get<Sprite>("Weapons/muzzles#quick")!);
        visuals.HeadRend.Object.Add(muzzle);
        Vector2[] top = [new(-0.5f, 0.16f), new(-0.38f, 0.26f), new(-0.2f, 0.44f), new(0.2f, 0.44f), new(0.4f, 0.24f), new(0.8f, 0.23f)];
        Vector2[] bottom = [new(0.8f, -0.26f), new(0.36f, -0.25f), new(0.2f, -0.38f), new(-0.22f, -0.38f), new(-0.38f, -0.24f), new(-0.5f, -0.18f)];
        var gun = new SceneObject("gun", position: NeckPosition)
        {
            visuals.Searchlight.Object, visuals.HeadRend.Object, visuals.HitParticles,
            new Collider(Shape.Solid([.. top, .. bottom])),
        };
        var turret = new Turret
        {
            Visuals = visuals, GunT = gun, Muzzle = muzzle, Healthbar = UiKit.Healthbar(gun, new(0, 0.9f)),
            StartHealth = 60, ChangeStateDelay = 0.5f, Range = 12, MinAngle = -60, MaxAngle = 60, AimSpeed = 90,
            AimAngleThreshold = 6, FireRate = 5, SpreadAngle = 3, Damage = 5, DamageDistanceFactor = 0.5f, BulletForce = 1,
            BulletTrailPoolPath = "Templates/Pool/BulletTrails/Bullet", BulletTrailSpeed = 1000, ShotAudioInfo = GetWeaponSound("TurretFire"),
            OverheatTime = 2.5f, CooldownSpeed = 1.2f,
        };
        return new("Turret")
        {
            turret, visuals, visuals.BodyRend, gun, turret.Healthbar.Object, visuals.SearchHum,
            new Collider(Shape.Solid([new(-0.54f, 0.06f), new(-0.38f, 0.34f), new(-0.17f, 0.37f), new(-0.15f, 0.8f), new(0.15f, 0.8f), new(0.17f, 0.37f), new(0.38f, 0.34f), new(0.54f, 0.06f), new(0.5f, 0), new(-0.5f, 0)])),
        };
    }

    static TurretVisuals CreateVisuals()
    {
        AudioSource hum = CreateSound("Audio/Weapons#turret-hum");
        (hum.Near, hum.Far) = (4, 16);
        var visuals = new TurretVisuals
        {
            EnemyStyle = new(LoadSprite("head"), LoadSprite("eye"), OffColor: Color.Parse("#2E2150"), SearchingColor: Color.Parse("#FFEBA3"), FiringColor: Color.Parse("#FF6B75"), Palette.Crimson),
            FriendlyStyle = new(LoadSprite("head-friendly"), LoadSprite("eye-friendly"), OffColor: Color.Parse("#C9B4BE"), SearchingColor: Palette.Ink, FiringColor: Color.Parse("#2477C9"), Palette.Sky),
            Skins = [new(TurretSkinType.Default, LoadSprite("base")), new(TurretSkinType.Winter, LoadSprite("base-winter"))],
            BodyRend = CreatePicture(Sheet + "base", Order), HeadRend = CreatePicture(Sheet + "head", Order + 1), IndicatorLight = CreatePicture(Sheet + "eye", Order + 2), HeatOverlay = CreatePicture(Sheet + "heat", Order + 2),
            HeatGradient = new((0, Palette.Tangerine.Faded(0)), (0.6f, Palette.Tangerine), (0.85f, Palette.Sun), (1, Color.Parse("#FFEBA3"))),
            GunSmokeParticles = ParticleFactory.CreatePuffs(0, ParticleSource.Box(0.1f, 0.3f), new(0.12f, 0.3f)), MaxGunSmokeEmissionRate = 14,
            HitParticles = ParticleFactory.CollideWithGround(ParticleFactory.CreateDebris("drop", 6, ParticleSource.Circle(0.3f), new(0.08f, 0.18f), "#FFEBA3", "#FFC93C")),
            Searchlight = new() { Light = new() { Order = Order - 12 }, Beam = new() },
            SearchHum = new("hum") { hum, new NearbyLoop { Source = hum } },
            FireAudioInfo = GetEffectSound("Beep"), DestroyedAudioInfo = GetEffectSound("BlastSmall"), Scrap = Assets.Get<Sprite>("FX/blast#scrap-steel"),
        };
        visuals.HitParticles.Emits = false;
        (visuals.GunSmokeParticles.Loops, visuals.GunSmokeParticles.Gravity) = (true, -4);
        _ = new SceneObject("view") { visuals.Searchlight, visuals.Searchlight.Light };
        _ = new SceneObject("head") { visuals.HeadRend, new SceneObject("eye") { visuals.IndicatorLight }, new SceneObject("heat") { visuals.HeatOverlay } };
        return visuals;
    }

    static Sprite? LoadSprite(string name) => Assets.Get<Sprite>(Sheet + name);
}
