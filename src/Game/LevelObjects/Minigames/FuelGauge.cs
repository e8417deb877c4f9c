using Mirevale.Equipment.Gadgets;
using Mirevale.Gameplay.Roles;
using static Mirevale.Gameplay.LevelParts;

namespace Mirevale.LevelObjects.Minigames;

/// <summary>Shows on the roof of a filling station what is left in the player's jetpack. Its origin is the middle of its foot.</summary>
public class FuelGauge : Component
{
    /// <summary>Of the needle, in degrees to either side.</summary>
    const float Swing = 70;
    const float Inertia = 0.1f;

    public SceneObject Needle;

    float _speed;

    protected override void OnFrame()
    {
        float fuel = SPlayer.instance.Exists() && SPlayer.instance.gadgets.Used is JetpackController jetpack && jetpack.Exists() ? jetpack.Fuel : 1;
        Needle.LocalAngle = Smooth.Damp(ref _speed, Needle.LocalAngle, Swing * (1 - 2 * fuel), Inertia, Clock.Delta);
    }

    [Template("Prefabs/LevelObjects/FuelGauge")]
    static SceneObject Build()
    {
        var gauge = new FuelGauge { Needle = new("needle") { Picture("Props/fuel#needle", -72) } };
        return new("FuelGauge") { gauge, Picture("Props/fuel#gauge", -73), gauge.Needle };
    }
}
