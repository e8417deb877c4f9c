using Mirevale.Equipment.Weapons.Enemies;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>The sniper's line searches the valley. He doesn't see who stands above his head, only who flies.</summary>
public class Level16Helper : LevelHelper
{
    /// <summary>Degrees upwards from the way he faces, game seconds for a sweep there and back, and metres.</summary>
    const float MinAimAngle = -10, MaxAimAngle = 26, SweepPeriod = 5, SightRange = 13;

    public EnemyWeaponController? Sniper;

    protected override void OnFrame()
    {
        if (!Sniper.Exists())
            return;
        Sniper.noTrackAimAngle = float.Lerp(MinAimAngle, MaxAimAngle, 0.5f - 0.5f * MathF.Cos((float)Clock.Now / SweepPeriod * MathF.Tau));
        Sniper.attackRadius = SController.PlayerFigure is { CurrentModel: StickModel.Physics } ? SightRange : 0;
    }
}
