using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Goals;

/// <summary>A plate at the bottom of a hollow, in which one certain thing must come to rest, to win.</summary>
public class PressurePlate : Component, ITriggerListener, IStuckExemption
{
    const float Depth = 0.14f, SinkTime = 0.15f;

    /// <summary>Whatever is slower lies still, in metres a second.</summary>
    const float MaxRestSpeed = 0.4f;

    /// <summary>Whatever is slower than this goes no further.</summary>
    const float MinMovingSpeed = 0.05f;

    /// <summary>The share of its way that is left to what has rolled off for good. Before, it may only rock to and fro.</summary>
    const float MaxRemainingFraction = 0.7f;

    /// <summary>In game seconds: so long it is seen pressed before that counts, and the camera turns to the winner.</summary>
    const float ActivationDelay = 1.4f;

    public SceneObject? Weight;
    public ObjectiveTrigger Objective;
    public SceneObject Plate;
    public SpriteVisual Sign;
    public Color PressedColor;
    public AudioSource Sound;

    bool _isPressed;
    float _startDistance;

    /// <summary>It is pressed, or what has to come to rest on it is on its way.</summary>
    public bool IsPlayerWaiting => _isPressed || Weight.Exists() && Weight.Get<Body>()!.Velocity.Length() > MinMovingSpeed && RemainingDistance < MaxRemainingFraction * _startDistance;

    /// <summary>In metres.</summary>
    float RemainingDistance => Vector2.Distance(Weight!.Position, Object.Position);

    public void TriggerStays(Collider own, Collider other)
    {
        if (other.Object == Weight && !_isPressed && other.Body!.Velocity.Length() < MaxRestSpeed)
            Run(Press());
    }

    protected override void OnStarted() => _startDistance = Weight.Exists() ? RemainingDistance : 0;

    IEnumerator<After> Press()
    {
        _isPressed = true;
        Plate.TweenPosition(Plate.Position - new Vector2(0, Depth), SinkTime);
        Sign.TweenColor(PressedColor, SinkTime);
        Sound.Play();
        yield return After.Seconds(ActivationDelay);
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
            PressedColor = Palette.Mint,
            Sound = LevelParts.Sound("Audio/Effects#flag"),
        };
        plate.Sign.Color = Palette.Sun;
        plate.Plate = new("plate") { LevelParts.Picture("Props/plate#plate", -54), plate.Sign };
        return new("PressurePlate", layer: "zone")
        {
            plate, plate.Objective, plate.Sound, plate.Plate, LevelParts.Picture("Props/plate#frame", -53), new Collider(Shape.Box(2, 0.4f, new(0, 0.2f))) { IsTrigger = true },
        };
    }
}
