using Mirevale.Equipment.Weapons.Enemies;

namespace Mirevale.LevelObjects.Scripts;

/// <summary>The sniper's line searches the valley while he sees nobody.</summary>
public class Level16Helper : Component
{
    /// <summary>Degrees upwards from the way he faces, and game seconds for a sweep there and back.</summary>
    const float Lowest = -24, Highest = 12, Sweep = 5;

    public EnemyWeaponController? Sniper;

    protected override void OnFrame()
    {
        if (Sniper.Exists())
            Sniper!.noTrackAimAngle = float.Lerp(Lowest, Highest, 0.5f - 0.5f * MathF.Cos((float)Clock.Now / Sweep * MathF.Tau));
    }

    [Template("Levels/Level16Helper")]
    static SceneObject Build() => new("Level16Helper") { new Level16Helper() };
}
