using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons;

/// <summary>Helps the player aim: makes up for the drop of slow projectiles, and shows a crosshair where a shot would hit and a cone for the spread.</summary>
public partial class SWeapon
{
    const string CrosshairPath = "Templates/Pool/WeaponMisc/Crosshair_0", ShotZonePath = "Templates/Pool/WeaponMisc/ShotZone_0";

    const int LevelConeOrder = -62,   // in levels
        MapConeOrder = -101;   // in players' maps, whose ground is drawn further back

    const float MaxFlightTime = 3, FlightTimeStep = 0.001f;   // seconds; with longer steps, the barrel would tremble

    PoolObject? _crosshairDrawer, _shotZoneDrawer;

    /// <summary>Whether the player is aiming with this weapon.</summary>
    protected bool DrawTrajectory => IsHeldByPlayer && IsHeld;

    /// <summary>Returns the point to aim at so that a shot reaches the target. Both points are relative to the shoulder.</summary>
    public virtual Vector2 GetAimOffset(Vector2 targetOffset) => targetOffset;

    /// <summary>Like <see cref="GetAimOffset"/>, but for projectiles that fly in an arc. If the target is out of range, they get as close as possible.</summary>
    /// <param name="speed">The speed at which the projectile leaves the muzzle, in m/s.</param>
    /// <param name="drift">The velocity the projectile takes over from the shooter, in m/s.</param>
    protected Vector2 GetArcOffset(Vector2 targetOffset, float speed, Vector2 drift)
    {
        float barrelLength = defaultPlacement.weaponLocalPositionOffset.X + shootPoint.LocalPosition.X, minMissDistance = float.PositiveInfinity;
        Vector2 aimOffset = targetOffset;
        for (float time = 0; time < MaxFlightTime && minMissDistance > 0; time += FlightTimeStep)
        {
            Vector2 offset = targetOffset - (drift + Physics.Gravity * time / 2) * time;
            float missDistance = offset.Length() - barrelLength - speed * time;
            if (missDistance < minMissDistance)
                (aimOffset, minMissDistance) = (offset, missDistance);
        }
        return aimOffset;
    }

    /// <summary>Updates the aiming aids. Called every frame after the weapon has moved.</summary>
    protected virtual void DrawShotTrajectory()
    {
        if (!DrawTrajectory)
        {
            ReturnMarkers();
            return;
        }
        _crosshairDrawer ??= Pool.Get<PoolObject>(CrosshairPath);
        _shotZoneDrawer ??= Pool.Get<PoolObject>(ShotZonePath);
        (Vector2 muzzle, Vector2 aim) = (ShotOrigin, shootPoint.Right);
        _path.Find(muzzle, muzzle, aim, shotDistance, raycastMask, currentController!.CurrentVehicle);
        _crosshairDrawer.Object.Active = !_path.Hits.IsEmpty;
        if (_path.Hits is [var hit, ..])
            _crosshairDrawer.Object.Position = hit.Point;
        SceneObject zone = _shotZoneDrawer.Object;
        (zone.Position, zone.Angle) = (muzzle, Geometry.AngleOf(aim) - 90);
        float width = 2 * MathF.Tan(float.DegreesToRadians(spreadAngle / 2)) * shotDistance;
        var cone = zone.Get<SpriteVisual>()!;
        cone.Order = GameSystem.IsCustomMap ? MapConeOrder : LevelConeOrder;
        zone.Scale = new Vector2(width, shotDistance) / cone.LocalBounds.Size;
    }

    protected override void OnLateFrame() => DrawShotTrajectory();

    protected override void OnDestroyed() => ReturnMarkers();

    void ReturnMarkers()
    {
        _crosshairDrawer?.Push();
        _shotZoneDrawer?.Push();
        (_crosshairDrawer, _shotZoneDrawer) = (null, null);
    }

    [Template(CrosshairPath)]
    static SceneObject BuildCrosshair() => CreateMarker("crosshair", order: 95);

    [Template(ShotZonePath)]
    static SceneObject BuildShotZone() => CreateMarker("cone", LevelConeOrder);

    static SceneObject CreateMarker(string name, int order) => new(name) { new PoolObjectBasic(), new SpriteVisual { Sprite = Assets.Get<Sprite>("Weapons/aim#" + name), Order = order } };
}
