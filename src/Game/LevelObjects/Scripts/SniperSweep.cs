using Mirevale.Equipment.Weapons.Enemies;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>Makes a sniper's laser sweep across the valley. The sniper only notices players in flight, not those standing above.</summary>
public class SniperSweep : LevelHelper
{
    const float MinAimAngle = -10, MaxAimAngle = 26,   // degrees above the horizontal
        SweepPeriod = 5,   // seconds there and back
        SightRange = 13;   // metres

    public EnemyWeaponController? Sniper;

    protected override void OnFrame()
    {
        if (!Sniper.Exists())
            return;
        Sniper.noTrackAimAngle = float.Lerp(MinAimAngle, MaxAimAngle, 0.5f - 0.5f * MathF.Cos((float)Clock.Now / SweepPeriod * MathF.Tau));
        Sniper.attackRadius = SController.PlayerFigure is { CurrentModel: StickModel.Physics } ? SightRange : 0;
    }
}
