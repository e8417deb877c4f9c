using Mirevale.Ui.Audio;
using Mirevale.Ui.Effects;
using static Mirevale.LevelObjects.LevelParts;

namespace Mirevale.LevelObjects.Machines;

static class MachineTemplates
{
    const int Order = -40;

    /// <summary>All that can be cut, and makes a noise.</summary>
    static readonly LayerSet Cuttable = Layers.Set("Default", "grabable", "stickman", "stickman-enemy", "stickman-ignore", "projectile");

    /// <summary>Turns around its middle.</summary>
    [Template("Prefabs/LevelObjects/CircularSaw")]
    static SceneObject CircularSaw()
    {
        var saw = new CircularSaw
        {
            damage = 8000, audioPlayMask = Cuttable,
            audioSource = Near(Sound("Audio/Level#saw-cut")), Whine = Hum("Audio/Level#saw"),
            Blade = new("blade") { Picture("Props/machines#saw", Order) },
            Sparks = ParticleParts.Bits("drop", 0, ParticleSource.Cone(50), new(0.08f, 0.18f), "#FFEBA3", "#FFC93C"),
        };
        (saw.Sparks.Emits, saw.Sparks.Life, saw.Sparks.Speed) = (false, new(0.15f, 0.4f), new(5, 12));
        return new("CircularSaw")
        {
            saw, saw.Blade, saw.audioSource, saw.Whine, saw.Whine.Source, new Collider(Shape.Circle(0.66f)), new SceneObject("sparks") { saw.Sparks },
        };
    }

    /// <summary>Carries a figure up to where its wind grows too weak.</summary>
    [Template("Prefabs/LevelObjects/Fan")]
    static SceneObject Fan()
    {
        const float foot = 0.9f, height = 6;
        SpeedSound hum = Hum("Audio/Level#fan");
        var fan = new Fan
        {
            force = 40, maxVelocity = 8, forceCurve = new(new(0, 0.1f), new(1, 1)), triggerHeight = height,
            bladesT = new("blades", at: new(0, 0.78f)) { Picture("Props/machines#fan-blades", Order - 1) }, bladeSpeedFactor = 0.5f,
            windParticles = Wind(12, height),
        };
        (fan.windParticles.SpeedCurve, fan.windParticles.Source) = (new(new(0, 1), new(1, 0.35f)), ParticleSource.Cone(0, radius: 0.9f));
        return new("Fan")
        {
            hum, hum.Source, Picture("Props/machines#fan", Order), Picture("Props/machines#fan-back", Order - 2), fan.bladesT,
            new Collider(Shape.Solid([new(-0.92f, 1.06f), new(-0.68f, 1.06f), new(-0.68f, 0.94f), new(0.68f, 0.94f), new(0.68f, 1.06f), new(0.92f, 1.06f), new(0.92f, 0.42f), new(0.7f, 0), new(-0.7f, 0), new(-0.92f, 0.42f)])),
            new SceneObject("wind", at: new(0, foot + height), layer: "zone") { fan, new Collider(Shape.Box(2, height, new(0, -height / 2))) { IsTrigger = true } },
            new SceneObject("streaks", at: new(0, foot), turn: 90) { fan.windParticles },
        };
    }

    /// <summary>Streaks that fly to the right for so many metres.</summary>
    static Particles Wind(float speed, float length) => new()
    {
        Sprite = Assets.Get<Sprite>("Props/machines#wind"), Order = Order + 1, Rate = 9,
        Life = length / speed * 1.4f, Speed = speed, Size = new(0.7f, 1.3f), ColorCurve = new() { Alphas = [(0, 0), (0.1f, 1), (0.7f, 1), (1, 0)] },
    };

    /// <summary>As long as the machine runs.</summary>
    static SpeedSound Hum(string sound) => new() { Source = Near(Sound(sound)), TopSpeed = 1, Speed = 1, PitchRange = new(0.5f, 1) };

    static AudioSource Near(AudioSource source)
    {
        (source.Near, source.Far) = (3, 16);
        return source;
    }
}
