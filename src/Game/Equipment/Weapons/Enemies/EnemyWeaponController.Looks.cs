namespace Mirevale.Equipment.Weapons.Enemies;

/// <summary>Turns the figure's head and weapon so players can see where it's aiming.</summary>
public partial class EnemyWeaponController
{
    const float MaxHeadTilt = 25;   // degrees
    const float FlipHysteresis = 0.17f;   // the sine of 10°, to stop the weapon from flipping back and forth

    Vector2 _gazeDirection;   // from the shoulder to the target

    /// <summary>Turns the head towards the target, even over the shoulder, and keeps the weapon from being drawn upside down.</summary>
    protected override void OnLateFrame()
    {
        if (_grip == null)
            return;
        SOrientation side = IsAttacking ? SUtils.ToOrientation(MathF.Sign(_gazeDirection.X)) : controller.Orientation;
        controller.physicsController.TurnHead(side);
        if (IsAttacking)
            controller.animationController.GetLimb("head")!.GetTransform().LocalAngle += SUtils.ToInt(side) * Math.Clamp(Geometry.AngleOf(Vector2.Abs(_gazeDirection) with { Y = _gazeDirection.Y }), -MaxHeadTilt, MaxHeadTilt);
        SceneObject mirroredPart = currentWeapon!.MirroredPart;
        if (currentWeapon.weaponT.Right.X * mirroredPart.Scale.Y < -FlipHysteresis)
            mirroredPart.Scale *= new Vector2(1, -1);
    }
}
