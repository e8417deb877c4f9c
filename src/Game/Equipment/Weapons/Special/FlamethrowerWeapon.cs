using Mirevale.LevelObjects.Fire;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Burns for as long as the player holds it. In an enemy's hands it burns while he has somebody before it.</summary>
public class FlamethrowerWeapon : SWeapon
{
    /// <summary>In real seconds: an enemy's flame lasts from shot to shot, and a little longer.</summary>
    const float AfterburnTime = 0.2f;

    /// <summary>In real seconds: whoever the player's fire has touched burns on until he is beaten.</summary>
    const float PlayerBurnTime = 4;

    /// <summary>In metres: so much is left of a flame right before a wall.</summary>
    const float MinFlameLength = 0.2f;

    public FireArea fireArea;
    public Particles[] fireParticles = [];
    public AudioSource fireSound;

    double _burnEndTime = double.NegativeInfinity;

    public override void OnStickmanEquip() => (_burnEndTime, fireArea.fireForce) = (double.PositiveInfinity, PlayerBurnTime);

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
        if (!IsPlayers)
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
        float length = Physics.Raycast(Muzzle, shootPoint.Right, shotDistance, WallLayers, out RayHit wall) ? MathF.Max(wall.Distance, MinFlameLength) : shotDistance;
        fireArea.Object.Position = Muzzle;
        fireArea.Object.Scale = new(length / shotDistance, 1);
    }
}
