using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Props.Objects;

/// <summary>Builds obstacles from one or more pieces.</summary>
static class PropParts
{
    public const int Order = -40;

    /// <summary>Creates an obstacle from several pieces.</summary>
    public static SceneObject BuildGroup(string name, params SceneObject[] pieces)
    {
        var group = new SceneObject(name) { new Obstacle(), new RigidbodyController() };
        foreach (SceneObject piece in pieces)
            group.Add(piece);
        return group;
    }

    public static SceneObject BuildPiece(string name, Vector2 position, string picture, Body body, string impactSound, params Collider[] colliders)
    {
        var piece = new SceneObject(name, position) { body, new RestartableBody(), LevelParts.CreatePicture("Props/" + picture, Order), LevelParts.CreateImpactSound(impactSound, minImpactDamage: 4 * body.Mass) };
        foreach (Collider collider in colliders)
            piece.Add(collider);
        return piece;
    }

    /// <summary>Attaches a piece to another piece until either is hit too hard.</summary>
    /// <param name="anchor">Where the two pieces touch, in the first piece's local space.</param>
    public static Fastening Fasten(SceneObject piece, SceneObject other, Vector2 anchor, float breakForce, string sound, float launchSpeed = 0)
    {
        var fastening = new Fastening { OtherBody = other.Get<Body>()!, Anchor = anchor, BreakForce = breakForce, LaunchSpeed = launchSpeed, Sound = LevelParts.GetEffectSound(sound) };
        piece.Add(fastening);
        return fastening;
    }
}
