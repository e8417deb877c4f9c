using Mirevale.Core.Bodies;
using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Buildings;

/// <summary>An awning that sags under falling figures and lets them slide off.</summary>
public class Awning : Component, IContactListener
{
    const float DipScale = 0.12f, DipTime = 0.6f, Cooldown = 0.3f;

    public SceneObject Cloth;
    public AudioSource Sound;

    double _cooldownEndTime;

    public void ContactBegan(Contact contact)
    {
        if (Clock.Now < _cooldownEndTime)
            return;
        _cooldownEndTime = Clock.Now + Cooldown;
        Tween.Complete(Cloth);
        Cloth.PunchScale(new(0, DipScale), DipTime, vibrato: 3);
        Sound.Play();
    }

    /// <summary>Creates an awning. The origin is where its right end meets the wall.</summary>
    [Template("Prefabs/LevelObjects/Awning")]
    static SceneObject Build()
    {
        var awning = new Awning { Cloth = new("cloth") { LevelParts.CreatePicture("Props/breakfast#awning", -55) }, Sound = LevelParts.CreateSound("Audio/Level#cloth") };
        return new("Awning", layer: "ground")
        {
            awning, awning.Cloth, awning.Sound,
            new CollisionImpulseMod { Modifier = 0.1f },
            new Collider(Shape.Solid([new(0, 0.08f), new(-3.32f, -1), new(-3.32f, -1.36f), new(0, -0.3f)])) { Surface = LevelParts.SlipperySurface },
        };
    }
}
