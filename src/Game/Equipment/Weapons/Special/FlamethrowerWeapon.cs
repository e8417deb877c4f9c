using Mirevale.LevelObjects.Fire;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Burns for as long as the player holds it. In an enemy's hands, it only burns during attacks.</summary>
public class FlamethrowerWeapon : SWeapon
{
    const float AfterburnTime = 0.2f;   // seconds (real time), so an enemy's flame lasts from one shot to the next
    const float PlayerBurnTime = 4;   // seconds (real time) enemies burn after the player sets them on fire; long enough to kill them
    const float MinFlameLength = 0.2f;   // metres, right in front of a wall

    public FireArea fireArea;
    public float FlameLength;   // metres, before the flame is stretched to the weapon's range
    public Particles[] fireParticles = [];
    public AudioSource fireSound;

    double _burnEndTime = double.NegativeInfinity;

    public override void OnStickmanEquip() => (_burnEndTime, fireArea.fireForce, fireArea.Terrifies) = (double.PositiveInfinity, PlayerBurnTime, true);

    public override void RemoveWeapon()
    {
        base.RemoveWeapon();
        _burnEndTime = double.NegativeInfinity;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetBurning(false);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        SetBurning(Clock.UnpausedNow < _burnEndTime);
    }

    protected override void OnShot()
    {
        if (!IsHeldByPlayer)
            _burnEndTime = Clock.UnpausedNow + shootDelay + AfterburnTime;
    }

    protected override void DrawShotTrajectory() { }

    void SetBurning(bool isBurning)
    {
        fireArea.Enable(isBurning);
        fireArea.BurnableLayers = raycastMask;
        foreach (Particles flames in fireParticles)
            flames.Emits = isBurning;
        if (!isBurning)
        {
            fireSound.Stop();
            return;
        }
        LimitFlameToWall();
        if (!fireSound.IsPlaying)
            fireSound.Play();
    }

    void LimitFlameToWall()
    {
        float length = Physics.Raycast(ShotOrigin, shootPoint.Right, shotDistance, WallLayers, out RayHit wall) ? MathF.Max(wall.Distance, MinFlameLength) : shotDistance;
        fireArea.Object.Position = ShotOrigin;
        fireArea.Object.Scale = new(length / FlameLength, 1);
    }
}
