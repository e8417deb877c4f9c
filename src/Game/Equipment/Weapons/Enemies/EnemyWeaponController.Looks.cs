namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>What a still picture tells of his aim.</summary>
public partial class EnemyWeaponController
{
    /// <summary>In degrees: so far his neck bends.</summary>
    const float MostNod = 25;

    /// <summary>The sine of 10 degrees, so that the weapon doesn't turn over again and again.</summary>
    const float Play = 0.17f;

    /// <summary>To whom he attacks.</summary>
    Vector2 _gaze;

    /// <summary>His eyes are on whom he attacks, if need be over his shoulder, and his weapon is never seen upside down.</summary>
    protected override void OnLateFrame()
    {
        if (_grip == null)
            return;
        SOrientation side = IsAttacking ? SUtils.ToOrientation(MathF.Sign(_gaze.X)) : controller.Orientation;
        controller.physicsController.LookTo(side);
        if (IsAttacking)
            controller.animationController.GetLimb("head")!.GetTransform().LocalAngle += SUtils.ToInt(side) * Math.Clamp(Geometry.AngleOf(Vector2.Abs(_gaze) with { Y = _gaze.Y }), -MostNod, MostNod);
        SceneObject picture = currentWeapon!.Side;
        if (currentWeapon.weaponT.Right.X * picture.Scale.Y < -Play)
            picture.Scale *= new Vector2(1, -1);
    }
}
