using Korvo.Audio;
using Mirevale.Core.Bodies;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Movers;

/// <summary>A piston that pushes out its head when switched on, triggered or touched, then pulls it back.</summary>
public class Piston : Component
{
    public float startExtensionLength, targetExtensionLength = 3;   // metres between the base and the head
    public float extensionForce = 750,   // N/m
        extensionSmooth = 100;   // N·s/m
    public float maxForce = float.MaxValue;   // newtons
    public float extensionUseDelay = 0.5f;   // minimum seconds between pushes
    public bool activateOnCollision = true;

    /// <summary>Whether the head returns by itself. If so, the piston ignores all calls until the head starts to return.</summary>
    public bool autoReturnAfterExtension = true;
    public float autoReturnDelay = 3;   // seconds

    public Body pistonHead, pistonBase;
    public SlideJoint pistonJoint;
    public Collider pistonHeadCollider, pistonRodCollider, pistonBaseCollider;

    /// <summary>The rod, one metre long along its local X axis. Scaled to reach from the base to the head.</summary>
    public SceneObject pistonRodT;
    public AudioInfoSO Sound;

    double _lastExtendTime = double.NegativeInfinity;
    double? _returnTime;

    public bool IsUsed { get; private set; }

    [SceneCall]
    public void StartUse()
    {
        IsUsed = true;
        Extend();
    }

    [SceneCall]
    public void StopUse()
    {
        IsUsed = false;
        ExtendPiston(false);
    }

    [SceneCall]
    public void Extend() => ExtendPiston(true);

    [SceneCall]
    public void OnPistonHeadCollision()
    {
        if (activateOnCollision)
            Extend();
    }

    [SceneCall]
    public void ExtendPiston(bool extend)
    {
        if (_returnTime != null || !pistonJoint.Exists())
            return;
        if (!extend)
            pistonJoint.Target = startExtensionLength;
        else if (Clock.Now > _lastExtendTime + extensionUseDelay)
            PushOut();
    }

    protected override void OnStarted()
    {
        pistonRodCollider.Ignore(pistonHeadCollider, true);
        pistonRodCollider.Ignore(pistonBaseCollider, true);
        pistonJoint.Drive = new(extensionForce, extensionSmooth, maxForce);
        Reset();
        this.Listen<OnInGameRestartEvent>(_ => Reset());
    }

    protected override void OnFixedStep()
    {
        if (!(Clock.Now >= _returnTime))
            return;
        _returnTime = null;
        ExtendPiston(false);
    }

    protected override void OnFrame() => pistonRodT.Scale = pistonRodT.Scale with { X = Object.ToLocal(pistonHead.Object.Position).Length() };

    void PushOut()
    {
        _lastExtendTime = Clock.Now;
        pistonJoint.Target = targetExtensionLength;
        AudioManager.Instance.PlayAt(Sound, Object.Position);
        if (autoReturnAfterExtension)
            _returnTime = Clock.Now + autoReturnDelay;
    }

    void Reset()
    {
        (_returnTime, _lastExtendTime, IsUsed) = (null, double.NegativeInfinity, false);
        pistonJoint.Target = startExtensionLength;
    }

    /// <summary>Creates a piston that points up.</summary>
    [Template("Prefabs/LevelObjects/Piston")]
    static SceneObject Build()
    {
        const float width = 1.3f, height = 0.7f, thickness = 0.22f;
        var touch = new ColliderEventSender { collisionMask = Layers.CreateSet("stickman", "stickman-enemy") };
        var piston = new Piston
        {
            pistonHead = new() { Mass = 5 }, pistonBase = new() { Kinematic = true }, pistonRodT = new("rod", angle: 90), Sound = LevelParts.GetLevelSound("Piston"),
            pistonHeadCollider = new(Shape.Box(width, thickness)), pistonRodCollider = new(Shape.Box(1, 0.2f, new(0.5f, 0))), pistonBaseCollider = new(Shape.Box(width, height, new(0, height / 2))),
        };
        piston.pistonJoint = new() { OtherBody = piston.pistonBase, Axis = 90, Min = 0 };
        touch.collisionEvent.Add(piston.OnPistonHeadCollision);
        piston.pistonRodT.Add(piston.pistonRodCollider);
        piston.pistonRodT.Add(LevelParts.CreatePicture("Movers/movers#piston-rod", -42));
        return new("Piston")
        {
            piston, piston.pistonBase, piston.pistonBaseCollider, LevelParts.CreatePicture("Movers/movers#piston-base", -40), piston.pistonRodT,
            new SceneObject("head", position: new(0, height + thickness / 2))
            {
                piston.pistonHead, piston.pistonJoint, piston.pistonHeadCollider, touch, new RestartableBody(), new CollisionImpulseMod(), LevelParts.CreatePicture("Movers/movers#piston-head", -41),
            },
        };
    }
}
