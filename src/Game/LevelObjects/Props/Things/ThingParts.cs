using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Loose;

namespace Mirevale.LevelObjects.Props.Things;

/// <summary>Builds what lies about in levels to be run into.</summary>
static class ThingParts
{
    public const int Order = -40;

    /// <summary>One thing of several bodies.</summary>
    public static SceneObject Group(string name, params SceneObject[] pieces)
    {
        var thing = new SceneObject(name) { new Obstacle(), new RigidbodyController() };
        foreach (SceneObject piece in pieces)
            thing.Add(piece);
        return thing;
    }

    /// <param name="knock">How it sounds when it hits something.</param>
    public static SceneObject Piece(string name, Vector2 at, string picture, Body body, string knock, params Collider[] colliders)
    {
        var piece = new SceneObject(name, at) { body, new StartsOver(), LevelParts.Picture("Props/" + picture, Order), LevelParts.ImpactSound(knock, minImpactDamage: 4 * body.Mass) };
        foreach (Collider collider in colliders)
            piece.Add(collider);
        return piece;
    }

    /// <summary>Until one of the two is struck too hard.</summary>
    /// <param name="at">Where they touch, in the piece's own space.</param>
    public static Fastening Fasten(SceneObject piece, SceneObject to, Vector2 at, float breakForce, string sound, float leap = 0)
    {
        var fastening = new Fastening { To = to.Get<Body>()!, At = at, BreakForce = breakForce, Leap = leap, Sound = LevelParts.EffectSound(sound) };
        piece.Add(fastening);
        return fastening;
    }
}
