using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Weapons;
using Mirevale.Equipment.Weapons.Firearms;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Turrets;

static class TurretTemplate
{
    const int Order = -40;
    const string Sheet = "Props/turret#";

    /// <summary>About which the head turns, above the ground.</summary>
    static readonly Vector2 Neck = new(0, 0.78f);

    [Template("Prefabs/LevelObjects/Turret")]
    internal static SceneObject Build()
    {
        TurretFace face = Face();
        SceneObject muzzle = new("muzzle", at: new(0.76f, -0.02f)) { face.GunSmokeParticles };
        face.View.Beam.t = muzzle;
        face.View.Object.Add(LaserBeam.Build(face.View.Beam));
        face.MuzzleFlash = WeaponTemplates.AddFlash(muzzle, Assets.Get<Sprite>("Weapons/muzzles#quick")!);
        face.HeadRend.Object.Add(muzzle);
        Vector2[] top = [new(-0.5f, 0.16f), new(-0.38f, 0.26f), new(-0.2f, 0.44f), new(0.2f, 0.44f), new(0.4f, 0.24f), new(0.8f, 0.23f)];
        Vector2[] bottom = [new(0.8f, -0.26f), new(0.36f, -0.25f), new(0.2f, -0.38f), new(-0.22f, -0.38f), new(-0.38f, -0.24f), new(-0.5f, -0.18f)];
        var gun = new SceneObject("gun", at: Neck)
        {
            face.View.Object, face.HeadRend.Object, face.HitParticles,
            new Collider(Shape.Solid([.. top, .. bottom])),
        };
        var turret = new Turret
        {
            Face = face, GunT = gun, Muzzle = muzzle, Healthbar = Make.Healthbar(gun, new(0, 0.9f)),
            StartHealth = 60, ChangeStateDelay = 0.5f, Range = 12, MinAngle = -60, MaxAngle = 60, AimSpeed = 90,
            AimAngleThreshold = 6, FireRate = 5, SpreadAngle = 3, Damage = 5, DamageDistanceFactor = 0.5f, BulletForce = 1,
            BulletTrailPoolPath = "Templates/Pool/BulletTrails/Bullet", BulletTrailSpeed = 1000, ShotAudioInfo = WeaponSound("TurretFire"),
            OverheatTime = 2.5f, CooldownSpeed = 1.2f,
        };
        return new("Turret")
        {
            turret, face, face.BodyRend, gun, turret.Healthbar.Object, face.SearchHum,
            new Collider(Shape.Solid([new(-0.54f, 0.06f), new(-0.38f, 0.34f), new(-0.17f, 0.37f), new(-0.15f, 0.8f), new(0.15f, 0.8f), new(0.17f, 0.37f), new(0.38f, 0.34f), new(0.54f, 0.06f), new(0.5f, 0), new(-0.5f, 0)])),
        };
    }

    static TurretFace Face()
    {
        AudioSource hum = Sound("Audio/Weapons#turret-hum");
        (hum.Near, hum.Far) = (4, 16);
        var face = new TurretFace
        {
            Foe = new(Piece("head"), Piece("eye"), OffColor: Color.Parse("#2E2150"), SearchingColor: Color.Parse("#FFEBA3"), FiringColor: Color.Parse("#FF6B75"), Paint.Crimson),
            Friend = new(Piece("head-friendly"), Piece("eye-friendly"), OffColor: Color.Parse("#C9B4BE"), SearchingColor: Paint.Ink, FiringColor: Color.Parse("#2477C9"), Paint.Sky),
            Skins = [new(TurretSkinType.Default, Piece("base")), new(TurretSkinType.Winter, Piece("base-winter"))],
            BodyRend = Picture(Sheet + "base", Order), HeadRend = Picture(Sheet + "head", Order + 1), IndicatorLight = Picture(Sheet + "eye", Order + 2), HeatOverlay = Picture(Sheet + "heat", Order + 2),
            HeatGradient = new((0, Paint.Tangerine.Faded(0)), (0.6f, Paint.Tangerine), (0.85f, Paint.Sun), (1, Color.Parse("#FFEBA3"))),
            GunSmokeParticles = ParticleParts.Puffs(0, ParticleSource.Box(0.1f, 0.3f), new(0.12f, 0.3f)), MaxGunSmokeEmissionRate = 14,
            HitParticles = ParticleParts.Landing(ParticleParts.Bits("drop", 6, ParticleSource.Circle(0.3f), new(0.08f, 0.18f), "#FFEBA3", "#FFC93C")),
            View = new() { Light = new() { Order = Order - 12 }, Beam = new() },
            SearchHum = new("hum") { hum, new NearbyLoop { Source = hum } },
            FireAudioInfo = EffectSound("Beep"), DestroyedAudioInfo = EffectSound("BlastSmall"), Scrap = Assets.Get<Sprite>("FX/blast#scrap-steel"),
        };
        face.HitParticles.Emits = false;
        (face.GunSmokeParticles.Loops, face.GunSmokeParticles.Gravity) = (true, -4);
        _ = new SceneObject("view") { face.View, face.View.Light };
        _ = new SceneObject("head") { face.HeadRend, new SceneObject("eye") { face.IndicatorLight }, new SceneObject("heat") { face.HeatOverlay } };
        return face;
    }

    static Sprite? Piece(string name) => Assets.Get<Sprite>(Sheet + name);
}
