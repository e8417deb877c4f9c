using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Goals;

/// <summary>A plate at the bottom of a hollow, in which one certain thing must come to rest, to win.</summary>
public class PressurePlate : Component, ITriggerListener, IAwaited
{
    const float Depth = 0.14f, SinkTime = 0.15f;

    /// <summary>Whatever is slower lies still, in metres a second.</summary>
    const float Rest = 0.4f;

    /// <summary>Whatever is slower than this goes no further.</summary>
    const float Still = 0.05f;

    /// <summary>The share of its way that is left to what has rolled off for good. Before, it may only rock to and fro.</summary>
    const float Departed = 0.7f;

    /// <summary>In game seconds: so long it is seen pressed before that counts, and the camera turns to the winner.</summary>
    const float Seen = 1.4f;

    public SceneObject? Weight;
    public ObjectiveTrigger Objective;
    public SceneObject Plate;
    public SpriteVisual Sign;
    public Color PressedColor;
    public AudioSource Sound;

    bool _isPressed;
    float _way;

    /// <summary>It is pressed, or what has to come to rest on it is on its way.</summary>
    public bool IsAwaited => _isPressed || Weight.Exists() && Weight.Get<Body>()!.Velocity.Length() > Still && Left < Departed * _way;

    /// <summary>In metres.</summary>
    float Left => Vector2.Distance(Weight!.Position, Object.Position);

    public void TriggerStays(Collider own, Collider other)
    {
        if (other.Object == Weight && !_isPressed && other.Body!.Velocity.Length() < Rest)
            Run(Press());
    }

    protected override void OnStarted() => _way = Weight.Exists() ? Left : 0;

    IEnumerator<After> Press()
    {
        _isPressed = true;
        Plate.TweenPosition(Plate.Position - new Vector2(0, Depth), SinkTime);
        Sign.TweenColor(PressedColor, SinkTime);
        Sound.Play();
        yield return After.Seconds(Seen);
        Objective.Activate();
    }

    /// <summary>Its origin is the middle of the hollow's floor, 2.5 wide and half a metre deep.</summary>
    [Template("Prefabs/LevelObjects/PressurePlate")]
    static SceneObject Build()
    {
        var plate = new PressurePlate
        {
            Objective = new(),
            Sign = LevelParts.Picture("Props/plate#sign", -53),
            PressedColor = Paint.Mint,
            Sound = LevelParts.Sound("Audio/Effects#flag"),
        };
        plate.Sign.Color = Paint.Sun;
        plate.Plate = new("plate") { LevelParts.Picture("Props/plate#plate", -54), plate.Sign };
        return new("PressurePlate", layer: "zone")
        {
            plate, plate.Objective, plate.Sound, plate.Plate, LevelParts.Picture("Props/plate#frame", -53), new Collider(Shape.Box(2, 0.4f, new(0, 0.2f))) { IsTrigger = true },
        };
    }
}
