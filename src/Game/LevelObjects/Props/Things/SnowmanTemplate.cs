using Mirevale.LevelObjects.Fire;
using Mirevale.Ui.Effects;
using static Mirevale.LevelObjects.Props.Things.ThingParts;

namespace Mirevale.LevelObjects.Props.Things;

/// <summary>Three balls. He loses his head first, and melts in a fire.</summary>
static class SnowmanTemplate
{
    const float Foot = 0.49f, FootHeight = 0.4f, Belly = 0.35f, Head = 0.27f;

    [Template("Prefabs/LevelObjects/Snowman")]
    static SceneObject Build()
    {
        Vector2[] cut = [.. Enumerable.Range(0, 12).Select(static i => Geometry.Direction(-54 + i * 288 / 11f) * Foot)];
        SceneObject foot = Ball("foot", FootHeight, 15, Shape.Solid(cut)), belly = Ball("belly", FootHeight + Foot + Belly, 8, Shape.Circle(Belly)), head = Ball("head", FootHeight + Foot + 2 * Belly + Head, 4, Shape.Circle(Head));
        head.Add(new Collider(Shape.Solid([new(-0.26f, 0.14f), new(-0.18f, 0.56f), new(0.2f, 0.56f), new(0.26f, 0.14f)])));
        Fasten(belly, foot, at: new(0, -Belly), breakForce: 1500, "Snow");
        Fasten(head, belly, at: new(0, -Head), breakForce: 60, "Snow", leap: 3);
        return Group("Snowman", foot, belly, head);
    }

    static SceneObject Ball(string name, float height, float mass, Shape shape)
    {
        SceneObject ball = Piece(name, new(0, height), "snowman#" + name, new() { Mass = mass }, "Snow", new Collider(shape));
        var melting = new Melting { Flammable = new(), Drops = ParticleParts.Landing(ParticleParts.Bits("drop", 0, ParticleSource.Circle(0.3f), new(0.08f, 0.18f), "#8FD0FF", "#D6F0FF")) };
        (melting.Drops.Emits, melting.Drops.Loops, melting.Drops.Rate, melting.Drops.Speed) = (false, true, 25, new(0, 1));
        ball.Add(melting);
        ball.Add(melting.Flammable);
        ball.Add(new SceneObject("drops") { melting.Drops });
        return ball;
    }
}
