using Mirevale.Gameplay;

namespace Mirevale.Tests.Examples;

/// <summary>Launches figures that land on it.</summary>
public class Trampoline : Component, IContactListener
{
    public float Speed = 14;   // m/s; levels can set public fields
    public SceneObject Cloth;
    public AudioSource Sound;

    public void ContactBegan(Contact contact)   // called for each limb; for triggers, implement ITriggerListener
    {
        if (contact.OtherBody?.Get<SPhysicsLimb>() is not { } hit)
            return;
        foreach (SPhysicsLimb limb in hit.physicsController.physicsLimbs)
            limb.rb.Velocity = limb.rb.Velocity with { Y = Speed };
        Tween.Complete(Cloth);
        Cloth.PunchScale(new(0, -0.4f), 0.4f);
        Sound.Play();
    }

    [Template("Prefabs/LevelObjects/Trampoline")]
    static SceneObject Build()
    {
        var trampoline = new Trampoline { Cloth = new("cloth") { LevelParts.CreatePicture("Levels/trampoline", -50) }, Sound = LevelParts.CreateSound("Audio/Level#peg") };
        return new("Trampoline") { trampoline, trampoline.Cloth, trampoline.Sound, new Collider(Shape.Box(3, 0.4f, new(0, 0.2f))) };
    }
}
