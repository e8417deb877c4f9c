using Korvo.Audio;
using Mirevale.LevelObjects.Fire;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>It splashes, and puts out whoever and whatever burns.</summary>
public class Water : Fluid
{
    /// <summary>In metres a second: slower ones slip in, faster ones crash.</summary>
    const float SplashSpeed = 1.5f, CrashSpeed = 7;

    /// <summary>Of a sound: a figure comes in limb by limb.</summary>
    const float SoundCooldown = 0.15f;

    /// <summary>The surface gives way to a body by about so much: from there the drops fly up.</summary>
    const float SurfaceDip = 0.35f;

    const float FrontOpacity = 0.6f, DropsPerMetre = 9;

    public AudioInfoSO SplashSound, CrashSound;

    /// <summary>Thrown up in a crown, which is to fly as fast as a body that comes in at a metre a second.</summary>
    public Particles SplashParticles;

    public Color Tint
    {
        get => backRend.Color;
        set => (backRend.Color, meshRend.Color, SplashParticles.Color) = (value, value.Faded(FrontOpacity), value);
    }

    public override void OnBodyStay(Collider collider)
    {
        collider.GetInParents<SController>()?.StopBurning();
        collider.GetInParents<FlammableComponent>()?.StopFire();
    }

    public override void OnBodyEnter(FluidBodyEnterInfo info)
    {
        float speed = -info.rb.Velocity.Y;
        if (speed < SplashSpeed)
            return;
        AudioManager.Instance.Play(speed < CrashSpeed ? SplashSound : CrashSound, new() { Position = info.point, IsSpatial = true, CooldownTime = SoundCooldown });
        if (meshRend.IsVisible)
            EmitDrops(info.point, info.maxSide, speed);
    }

    void EmitDrops(Vector2 point, float width, float speed)
    {
        SplashParticles.Object.Position = point - new Vector2(0, SurfaceDip);
        int previousCount = SplashParticles.Live.Length;
        SplashParticles.Emit(3 + (int)(width * DropsPerMetre));
        foreach (ref Particle drop in SplashParticles.Live[previousCount..])
        {
            drop.Position.X += drop.Velocity.X * width;
            drop.Velocity *= speed;
        }
    }
}
