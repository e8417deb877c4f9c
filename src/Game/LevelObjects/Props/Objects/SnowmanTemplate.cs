using Mirevale.Effects.Bursts;
using static Mirevale.LevelObjects.Props.Objects.PropParts;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Creates snowmen from three balls of snow that melt in a fire. The head comes off easily.</summary>
static class SnowmanTemplate
{
    const float FootRadius = 0.49f, BellyRadius = 0.35f, HeadRadius = 0.27f;   // metres
    const float FootHeight = 0.4f, BellyHeight = FootHeight + FootRadius + BellyRadius, HeadHeight = BellyHeight + BellyRadius + HeadRadius;   // metres from the ground to the centre of each ball; the lowest one has a flat bottom

    /// <summary>The template for the snowman that forms around a figure once enough snowballs have hit it. This snowman doesn't block shots, and further snowballs don't knock its head off.</summary>
    internal const string PackedSnowmanPath = "Prefabs/LevelObjects/PackedSnowman";

    [Template("Prefabs/LevelObjects/Snowman")]
    static SceneObject BuildSnowman() => Build(neckStrength: 60);

    [Template(PackedSnowmanPath)]
    static SceneObject BuildPackedSnowman()
    {
        SceneObject snowman = Build(neckStrength: 600);
        foreach (SceneObject ball in snowman.Children)
            ball.Layer = Layers.GetNumber("projectile");
        return snowman;
    }

    static SceneObject Build(float neckStrength)
    {
        const int cornerCount = 12;
        const float startAngle = -54, endAngle = 234;
        SceneObject foot = BuildBall("foot", FootHeight, 15, Shape.Solid([.. Enumerable.Range(0, cornerCount).Select(static i => Geometry.Direction(float.Lerp(startAngle, endAngle, i / (cornerCount - 1f))) * FootRadius)]));
        SceneObject belly = BuildBall("belly", BellyHeight, 8, Shape.Circle(BellyRadius)), head = BuildBall("head", HeadHeight, 4, Shape.Circle(HeadRadius));
        var bucket = new Collider(Shape.Solid([new(-0.26f, 0.14f), new(-0.18f, 0.56f), new(0.2f, 0.56f), new(0.26f, 0.14f)]));
        head.Add(bucket);
        Fasten(belly, foot, anchor: new(0, -BellyRadius), breakForce: 1500, "Snow");
        Fasten(head, belly, anchor: new(0, -HeadRadius), breakForce: neckStrength, "Snow", launchSpeed: 3);
        return BuildGroup("Snowman", foot, belly, head);
    }

    static SceneObject BuildBall(string name, float height, float mass, Shape shape)
    {
        SceneObject ball = BuildPiece(name, new(0, height), "snowman#" + name, new() { Mass = mass }, "Snow", new Collider(shape));
        var melting = new Meltable { Flammable = new(), DripParticles = ParticleFactory.CollideWithGround(ParticleFactory.CreateDebris("drop", 0, ParticleSource.Circle(0.3f), new(0.08f, 0.18f), "#8FD0FF", "#D6F0FF")) };
        melting.DripParticles.Emits = false;
        melting.DripParticles.Loops = true;
        melting.DripParticles.Rate = 25;
        melting.DripParticles.Speed = new(0, 1);
        ball.Add(melting);
        ball.Add(melting.Flammable);
        ball.Add(new SceneObject("drops") { melting.DripParticles });
        return ball;
    }
}
