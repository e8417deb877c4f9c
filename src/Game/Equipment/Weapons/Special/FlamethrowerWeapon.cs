using Mirevale.LevelObjects.Fire;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Burns for as long as the player holds it. In an enemy's hands it burns while he has somebody before it.</summary>
public class FlamethrowerWeapon : SWeapon
{
    /// <summary>In real seconds: an enemy's flame lasts from shot to shot, and a little longer.</summary>
    const float Afterburn = 0.2f;

    /// <summary>In real seconds: whoever the player's fire has touched burns on until he is beaten.</summary>
    const float PlayersFire = 4;

    /// <summary>In metres: so much is left of a flame right before a wall.</summary>
    const float ShortestFlame = 0.2f;

    public FireArea fireArea;
    public Particles[] fireParticles = [];
    public AudioSource fireSound;

    double _burnsUntil = double.NegativeInfinity;

    public override void OnStickmanEquip() => (_burnsUntil, fireArea.fireForce) = (double.PositiveInfinity, PlayersFire);

    public override void RemoveWeapon()
    {
        base.RemoveWeapon();
        _burnsUntil = double.NegativeInfinity;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Burn(false);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Burn(Clock.UnpausedNow < _burnsUntil);
    }

    protected override void OnShot()
    {
        if (!IsPlayers)
            _burnsUntil = Clock.UnpausedNow + shootDelay + Afterburn;
    }

    protected override void DrawShotTrajectory() { }

    void Burn(bool burns)
    {
        fireArea.Enable(burns);
        fireArea.Victims = raycastMask;
        foreach (Particles flames in fireParticles)
            flames.Emits = burns;
        if (!burns)
        {
            fireSound.Stop();
            return;
        }
        EndAtWall();
        if (!fireSound.IsPlaying)
            fireSound.Play();
    }

    void EndAtWall()
    {
        float length = Physics.Raycast(Muzzle, shootPoint.Right, shotDistance, Walls, out RayHit wall) ? MathF.Max(wall.Distance, ShortestFlame) : shotDistance;
        fireArea.Object.Position = Muzzle;
        fireArea.Object.Scale = new(length / shotDistance, 1);
    }
}
