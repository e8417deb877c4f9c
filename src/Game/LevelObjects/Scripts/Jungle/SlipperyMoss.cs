using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>A patch of moss that makes a walking player slip, but only once. The origin is on the ground below its centre.</summary>
public class SlipperyMoss : Component, ITriggerListener
{
    static readonly Vector2 KickVelocity = new(4.5f, 3.5f);   // m/s, added to the legs

    public AudioSource SlipSound;

    bool _isUsed;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (_isUsed || SPlayer.FromHip(other)?.controller is not { RagdollState.Value: StickRagdollState.Walk } figure)
            return;
        _isUsed = true;
        SlipSound.Play();
        figure.movement.GoLimp();
        foreach (SPhysicsLimb limb in figure.physicsController.physicsLimbs)
            if (limb.limbName.Contains("leg"))
                limb.rb.Velocity += KickVelocity;
    }

    [Template("Prefabs/LevelObjects/SlipperyMoss")]
    static SceneObject Build()
    {
        var moss = new SlipperyMoss { SlipSound = LevelParts.CreateSound("Audio/Level#spring") };
        return new("SlipperyMoss", layer: "zone")
        {
            moss, moss.SlipSound, new Collider(Shape.Box(0.6f, 2, new(0, 1))) { IsTrigger = true },
            new SceneObject("cushion", position: new(-1.1f, -0.12f)) { LevelParts.CreateTiledPicture("Props/moss", -49, new(2.2f, 0.46f)) },
        };
    }
}
