using Mirevale.Gameplay;

namespace Mirevale.Equipment.Weapons;

/// <summary>Handles the player's aiming aids: a crosshair where a shot would hit, and a cone that shows the spread.</summary>
public partial class SWeapon
{
    const string CrosshairPath = "Templates/Pool/WeaponMisc/Crosshair_0", ShotZonePath = "Templates/Pool/WeaponMisc/ShotZone_0";

    const int LevelConeOrder = -62,   // in levels
        MapConeOrder = -101;   // in players' maps, whose ground is drawn further back

    PoolObject? _crosshairDrawer, _shotZoneDrawer;

    /// <summary>Whether the player is aiming with this weapon.</summary>
    protected bool DrawTrajectory => IsHeldByPlayer && IsHeld;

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
