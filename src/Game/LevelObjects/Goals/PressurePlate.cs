using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.LevelObjects.Goals;

/// <summary>An objective that is complete once a certain object has come to rest on the plate.</summary>
public class PressurePlate : Component, ITriggerListener, IStuckExemption
{
    const float Depth = 0.14f, SinkTime = 0.15f;
    const float MaxRestSpeed = 0.4f;   // m/s; anything slower counts as resting
    const float MinMovingSpeed = 0.05f;   // m/s; anything slower has stopped for good
    const float MaxRemainingFraction = 0.7f;   // fraction of the initial distance; any farther from the plate, the weight may just be rocking in place
    const float CloseUpSize = 5;   // half the view height while showing the pressed plate, in metres
    const float ActivationDelay = 1.4f;   // seconds to show the pressed plate before the level ends

    public SceneObject? Weight;
    public ObjectiveTrigger Objective;
    public SceneObject Plate;
    public SpriteVisual Sign;
    public Color PressedColor;
    public AudioSource Sound;

    bool _isPressed;
    float _startDistance;

    /// <summary>Whether the plate is pressed or its weight is still on the way.</summary>
    public bool IsPlayerWaiting => _isPressed || Weight.Exists() && Weight.Get<Body>()!.Velocity.Length() > MinMovingSpeed && RemainingDistance < MaxRemainingFraction * _startDistance;

    float RemainingDistance => Vector2.Distance(Weight!.Position, Object.Position);   // metres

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
        if (!GameSystem.inst.HasEnded)
        {
            CameraFollow.inst!.StopTempFollow();
            CameraFollow.inst.TempFollow(new() { target = Weight, targetCamSize = CloseUpSize, offset = new(0, 1), inTransitionTime = 0.6f });
        }
        yield return After.Seconds(ActivationDelay);
        Objective.Activate();
    }

    /// <summary>Creates a plate that fits a hollow 2.5 m wide and 0.5 m deep. The origin is the centre of the hollow's floor.</summary>
    [Template("Prefabs/LevelObjects/PressurePlate")]
    static SceneObject Build()
    {
        var plate = new PressurePlate
        {
            Objective = new(),
            Sign = LevelParts.CreatePicture("Props/plate#sign", -53),
            PressedColor = Palette.Mint,
            Sound = LevelParts.CreateSound("Audio/Effects#flag"),
        };
        plate.Sign.Color = Palette.Sun;
        plate.Plate = new("plate") { LevelParts.CreatePicture("Props/plate#plate", -54), plate.Sign };
        return new("PressurePlate", layer: "zone")
        {
            plate, plate.Objective, plate.Sound, plate.Plate, LevelParts.CreatePicture("Props/plate#frame", -53), new Collider(Shape.Box(2, 0.4f, new(0, 0.2f))) { IsTrigger = true },
        };
    }
}
