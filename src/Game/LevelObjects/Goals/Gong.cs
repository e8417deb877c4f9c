using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Goals;

/// <summary>A gong that rings when the player flies into it.</summary>
public class Gong : Component, IContactListener
{
    const float Cooldown = 1.2f;   // seconds, so the figure's limbs don't each ring it

    public SceneEvent OnRing = new();
    public Body Disc;
    public AudioSource Sound;

    double _cooldownEndTime;

    public bool HasRung { get; private set; }

    public void ContactBegan(Contact contact)
    {
        if (Clock.Now > _cooldownEndTime && contact.Other.GetInParents<SController>() is { IsPlayer: true })
            Ring();
    }

    /// <summary>Rings the gong as if someone had struck it from the right with a mallet.</summary>
    public void Strike()
    {
        Disc.Spin = -3;
        Ring();
    }

    void Ring()
    {
        _cooldownEndTime = Clock.Now + Cooldown;
        HasRung = true;
        Sound.Play();
        OnRing.Invoke();
    }

    /// <summary>Creates a gong in a frame high enough to walk under.</summary>
    [Template("Prefabs/LevelObjects/Gong")]
    static SceneObject Build()
    {
        var gong = new Gong { Disc = new() { Mass = 2, SpinDrag = 0.7f }, Sound = LevelParts.CreateSound("Audio/Level#gong") };
        return new("Gong")
        {
            LevelParts.CreatePicture("Props/palace#gong-frame", -70),
            new SceneObject("disc", position: new(0, 4.62f), scale: new(0.88f))
            {
                gong, gong.Disc, gong.Sound, LevelParts.CreatePicture("Props/palace#gong", -51),
                new Collider(Shape.Circle(1.19f, new(0, -1.7f))), new HingeJoint { Anchor = default, Limits = new(-80, 80) },
            },
        };
    }
}
