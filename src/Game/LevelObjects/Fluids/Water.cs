using Korvo.Audio;
using Mirevale.LevelObjects.Fire;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>Water that splashes when something falls in, and puts out anything that burns.</summary>
public class Water : Fluid
{
    const float MinSplashSpeed = 1.5f, BigSplashSpeed = 7;   // m/s
    const float SoundCooldown = 0.15f;   // seconds, so a figure's limbs don't each make a splash sound
    const float SurfaceDip = 0.35f;   // metres below the surface; drops start there because the body pushes the surface down
    const float FrontOpacity = 0.6f, DropsPerMetre = 9;

    public AudioInfoSO SplashSound, BigSplashSound;
    public Particles SplashParticles;   // speeds are for a body that hits the water at 1 m/s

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
        if (speed < MinSplashSpeed)
            return;
        AudioManager.Instance.Play(speed < BigSplashSpeed ? SplashSound : BigSplashSound, new() { Position = info.point, IsSpatial = true, CooldownTime = SoundCooldown });
        if (meshRend.IsVisible)
            EmitDrops(info.point, info.maxSide, speed);
    }

    void EmitDrops(Vector2 point, float width, float speed)
    {
        SplashParticles.Object.Position = point - new Vector2(0, SurfaceDip);
        int previousCount = SplashParticles.LiveParticles.Length;
        SplashParticles.Emit(3 + (int)(width * DropsPerMetre));
        foreach (ref Particle drop in SplashParticles.LiveParticles[previousCount..])
        {
            drop.Position.X += drop.Velocity.X * width;
            drop.Velocity *= speed;
        }
    }
}
