using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A catapult. Once triggered, its platform waits for a moment, swings up hard, then sinks back.</summary>
public class Ressort : Component
{
    const float ReturnFactor = 0.25f,   // fraction of the throw's force and speed used to return the platform
        ReturnTime = 1;   // seconds

    public HingeJoint platformJoint;
    public float ressortDelay = 0.75f;   // seconds from the touch to the throw
    public float springResetDelay = 1.5f;   // seconds from the throw until the platform sinks back
    public float motorForce = 1750;   // N·m
    public float motorVelocity = -450;   // degrees per second
    public AudioInfoSO Sound;

    Routine? _swingRoutine;

    public bool activated => _swingRoutine is { IsOver: false };

    [SceneCall]
    public void ActivateSpring()
    {
        if (!activated)
            _swingRoutine = Run(Swing());
    }

    /// <summary>Swaps the joint's limits on a mirrored catapult, because hinge angles aren't mirrored.</summary>
    protected override void OnStarted()
    {
        if (Object.Mirrored && platformJoint.Limits is { } limits)
            platformJoint.Limits = limits with { Min = -limits.Max, Max = -limits.Min };
        this.Listen<OnInGameRestartEvent>(_ => _swingRoutine?.Stop());
    }

    IEnumerator<After> Swing()
    {
        try
        {
            yield return After.Seconds(ressortDelay);
            AudioManager.Instance.PlayAt(Sound, Object.Position);
            SetMotor(motorVelocity, motorForce);
            yield return After.Seconds(springResetDelay);
            SetMotor(-motorVelocity * ReturnFactor, motorForce * ReturnFactor);
            yield return After.Seconds(ReturnTime);
        }
        finally
        {
            platformJoint.Motor = null;
        }
    }

    void SetMotor(float speed, float force) => platformJoint.Motor = new(Object.Mirrored ? -speed : speed, force);

    /// <summary>Creates a catapult that throws to the right. The platform is to the left of the hinge.</summary>
    [Template("Prefabs/LevelObjects/Catapult")]
    static SceneObject Build()
    {
        const float arm = 3, height = 0.5f, thickness = 0.28f;
        Body stand = new() { Kinematic = true }, platform = new() { Mass = 15 };
        var ressort = new Ressort { platformJoint = new() { OtherBody = stand, Limits = new(-60, 0) }, motorForce = 8000, motorVelocity = -385, Sound = LevelParts.GetLevelSound("Catapult") };
        return new("Catapult")
        {
            ressort, stand, LevelParts.CreatePicture("Movers/movers#catapult-base", -41),
            new Collider(Shape.Solid([new(-0.5f, 0), new(-0.48f, 0.11f), new(-0.2f, 0.52f), new(-0.1f, 0.58f), new(0.1f, 0.58f), new(0.2f, 0.52f), new(0.48f, 0.11f), new(0.5f, 0)])),
            new SceneObject("platform", position: new(0, height))
            {
                platform, ressort.platformJoint, new RestartableBody(), new RessortPlatform { ressortRoot = ressort, Body = platform, playerMask = Layers.CreateSet("stickman") },
                new Collider(Shape.Box(arm + 0.1f, thickness, new(0.1f - arm / 2, 0))), LevelParts.CreatePicture("Movers/movers#catapult-arm", -40),
            },
        };
    }
}
