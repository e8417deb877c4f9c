using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Gameplay.Roles;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A bandits' watchtower that can be toppled. Figures can stand on its deck and roof, and walk between its legs. The origin is on the ground below its centre.</summary>
public class Watchtower : Component
{
    const float DeckHeight = 5.1f, RightFootX = 1.6f;   // metres
    const float FallTime = 1.3f,   // seconds
        FallenAngle = -82;   // degrees, with the tower lying on its roof

    static readonly Vector2 GuardPushVelocity = new(4.5f, 2);   // m/s

    public SEnemy? Guard;   // dies when the tower falls

    public Body Frame;
    public AudioSource CreakSound, CrashSound;

    /// <summary>Topples the tower to the right.</summary>
    [SceneCall]
    public void Topple() => Run(FallOver());

    IEnumerator<After> FallOver()
    {
        CreakSound.Play();
        Guard?.controller.isImmobilized = true;
        Guard?.controller.physicsController.AddVelocityToAllLimbs(GuardPushVelocity);
        for (float t = 0; t < 1; t += Clock.Step / FallTime)
        {
            Frame.RotateTo(FallenAngle * t * t * t);
            yield return After.Step;
        }
        Guard?.controller.Die();
        CrashSound.Play();
        CameraFollow.inst!.ShakeCameraFromPreset(CameraShakePresetType.Medium);
    }

    [Template("Prefabs/LevelObjects/Watchtower")]
    static SceneObject Build()
    {
        var tower = new Watchtower { Frame = new() { Kinematic = true }, CreakSound = LevelParts.CreateSound("Audio/Campaign#bough"), CrashSound = LevelParts.CreateSound("Audio/Campaign#palisade") };
        Vector2 deck = new(-RightFootX, DeckHeight);
        return new("Watchtower")
        {
            tower, tower.CreakSound, tower.CrashSound,
            new SceneObject("frame", position: new(RightFootX, 0), layer: "ground")
            {
                tower.Frame, new Collider(Shape.Box(3.5f, 0.36f, deck - new Vector2(0, 0.18f))), new Collider(Shape.Solid([.. RoofShape.Select(corner => deck + corner)])),
                new SceneObject("legs", position: new(-RightFootX, 0)) { LevelParts.CreatePicture("Props/camp#tower-legs", -72) },
                new SceneObject("deck", position: deck) { LevelParts.CreatePicture("Props/camp#tower-deck", -40) },
                new SceneObject("roof", position: deck) { LevelParts.CreatePicture("Props/camp#tower-roof", -73) },
            },
        };
    }

    static Vector2[] RoofShape => [new(-2.1f, 2.5f), new(-1.6f, 2.96f), new(0, 4), new(1.6f, 2.96f), new(2.1f, 2.5f)];   // relative to the middle of the deck
}
