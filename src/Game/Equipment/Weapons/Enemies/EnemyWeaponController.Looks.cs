namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>What a still picture tells of his aim.</summary>
public partial class EnemyWeaponController
{
    /// <summary>In degrees: so far his neck bends.</summary>
    const float MaxHeadTilt = 25;

    /// <summary>The sine of 10 degrees, so that the weapon doesn't turn over again and again.</summary>
    const float FlipHysteresis = 0.17f;

    /// <summary>To whom he attacks.</summary>
    Vector2 _gazeDirection;

    /// <summary>His eyes are on whom he attacks, if need be over his shoulder, and his weapon is never seen upside down.</summary>
    protected override void OnLateFrame()
    {
        if (_grip == null)
            return;
        SOrientation side = IsAttacking ? SUtils.ToOrientation(MathF.Sign(_gazeDirection.X)) : controller.Orientation;
        controller.physicsController.TurnHead(side);
        if (IsAttacking)
            controller.animationController.GetLimb("head")!.GetTransform().LocalAngle += SUtils.ToInt(side) * Math.Clamp(Geometry.AngleOf(Vector2.Abs(_gazeDirection) with { Y = _gazeDirection.Y }), -MaxHeadTilt, MaxHeadTilt);
        SceneObject picture = currentWeapon!.Side;
        if (currentWeapon.weaponT.Right.X * picture.Scale.Y < -FlipHysteresis)
            picture.Scale *= new Vector2(1, -1);
    }
}
