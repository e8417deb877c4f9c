using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay.Roles;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>A gauge at a filling station that shows how much fuel the player's jetpack has left. The origin is the middle of its base.</summary>
public class FuelGauge : Component
{
    const float MaxNeedleAngle = 70;   // degrees to either side
    const float NeedleSmoothTime = 0.1f;   // seconds

    public SceneObject Needle;

    float _needleVelocity;

    protected override void OnFrame()
    {
        float fuel = SPlayer.instance.Exists() && SPlayer.instance.gadgets.LastUsedGadget is JetpackController jetpack && jetpack.Exists() ? jetpack.Fuel : 1;
        Needle.LocalAngle = DampedSpring.MoveTowards(ref _needleVelocity, Needle.LocalAngle, MaxNeedleAngle * (1 - 2 * fuel), NeedleSmoothTime, Clock.Delta);
    }

    [Template("Prefabs/LevelObjects/FuelGauge")]
    static SceneObject Build()
    {
        var gauge = new FuelGauge { Needle = new("needle") { CreatePicture("Props/fuel#needle", -72) } };
        return new("FuelGauge") { gauge, CreatePicture("Props/fuel#gauge", -73), gauge.Needle };
    }
}
