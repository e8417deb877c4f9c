using Korvo.Audio;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Equipment.Gadgets;

/// <summary>A canopy that shoots up out of his hands. The wind lifts it where it spreads over its middle, and he steers it from below.</summary>
public class ParachuteController : Gadget
{
    /// <summary>In seconds.</summary>
    const float OpeningTime = 0.35f;

    /// <summary>Half the height in which canopy and landing are seen.</summary>
    const float ViewHalfHeight = 10;

    /// <summary>The share of their speed that his limbs lose to the wind in a second. It calms his swinging.</summary>
    const float BodyDrag = 0.5f;

    /// <summary>From so far below the canopy the wind is felt, in metres.</summary>
    const float WindDepth = 10;

    /// <summary>He has landed once there is ground so many metres below his hip, and he has been slower than so many metres a second for so many seconds.</summary>
    const float GroundCheckDistance = 1.3f, MaxLandedSpeed = 0.5f, LandedTime = 0.5f;

    /// <summary>Where a cord is sewn to the picture of its canvas.</summary>
    static readonly Vector2 CordOffset = new(0, 0.15f);

    /// <summary>Side by side. Each has its picture as its first child.</summary>
    public Body[] canvases = [];
    public Body handle;

    /// <summary>One to each canvas.</summary>
    public SceneObject[] ropes = [];

    /// <summary>To either side, in newtons.</summary>
    public float controllForce = 20;

    /// <summary>What each ray of wind lifts, in newtons.</summary>
    public float startUpForce = 4.5f;

    /// <summary>The wind changes by up to this share, so many seconds apart.</summary>
    public float maxUpForceMagnitudePercent = 0.5f, maxUpForceMagnitudeChangeTimer = 1;

    /// <summary>So many rays rise so far apart, and meet the canopy alone.</summary>
    public int raysCount = 20;
    public float upForceCheckDst = 0.1f;
    public LayerSet parachuteMask;
    public AudioInfoSO OpeningSound;

    float _upForce;
    double _nextWindChangeTime, _lastMoveTime;

    protected override void OnEquip()
    {
        base.OnEquip();
        _lastMoveTime = Clock.Now;
        Object.Position = Stick.physicsController.GetMiddleGrabPoint();
        foreach (Body canvas in canvases)
            canvas.Velocity = handle.Velocity = Stick.physicsController.GetRootVelocity();
        AttachToHands(handle.Object, handle.Object.Position);
        Tween.Value(this, 0, 1, OpeningTime, Unfold).With(Ease.OutBack);
        EffectsManager.Vibrate(HapticPreset.SoftImpact);
        AudioManager.Instance.PlayAt(OpeningSound, Object.Position);
        SetMinViewSize(ViewHalfHeight);
    }

    protected override void OnUnequip()
    {
        base.OnUnequip();
        SetMinViewSize(0);
    }

    protected override void OnDestroyed()
    {
        if (IsHeld)
            SetMinViewSize(0);
    }

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        ApplyWind();
        if (!IsHeld)
            return;
        Steer(Stick.torqueInput * controllForce);
        DampSwing(Stick.physicsController);
        if (!HasLanded(Stick.physicsController))
            _lastMoveTime = Clock.Now;
        else if (Clock.Now > _lastMoveTime + LandedTime)
        {
            PutDown();   // or the cloth would hold him upright on the spot for good
            ResumeWalking();
        }
    }

    protected override void OnLateFrame()
    {
        for (int i = 0; i < ropes.Length; i++)
        {
            Vector2 from = GetVisual(canvases[i]).ToWorld(CordOffset), offset = handle.Object.Position - from;
            (ropes[i].Position, ropes[i].Angle, ropes[i].Scale) = (from, Geometry.AngleOf(offset), new(offset.Length(), 1));
        }
    }

    void ApplyWind()
    {
        if (Clock.Now >= _nextWindChangeTime)
            (_nextWindChangeTime, _upForce) = (Clock.Now + maxUpForceMagnitudeChangeTimer, startUpForce * (1 + MRandom.Range(-maxUpForceMagnitudePercent, maxUpForceMagnitudePercent)));
        Vector2 below = canvases[canvases.Length / 2].Object.Position - new Vector2(upForceCheckDst * (raysCount / 2), WindDepth);
        for (int i = 0; i < raysCount; i++)
            if (Physics.Raycast(below + new Vector2(upForceCheckDst * i, 0), Vector2.UnitY, 2 * WindDepth, parachuteMask, out RayHit hit))
                hit.Body!.AddForceAt(new(0, _upForce), hit.Point);
    }

    /// <summary>The canopy tilts, since he pulls at it from below.</summary>
    void Steer(float force)
    {
        foreach (Body canvas in canvases)
        {
            canvas.AddForceAt(new(force, 0), handle.Object.Position);
            canvas.AddForce(new(2 * force, 0));
        }
    }

    /// <summary>He hangs still: whoever turned himself here would be whirled around the handle.</summary>
    static void DampSwing(SPController ragdoll)
    {
        ragdoll.SetTorque(0);
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            limb.rb.Velocity *= 1 - BodyDrag * Clock.Step;
    }

    static bool HasLanded(SPController ragdoll) =>
        ragdoll.GetMeanVelocity().Length() < MaxLandedSpeed && Physics.Raycast(ragdoll.GetRootT().Position, -Vector2.UnitY, GroundCheckDistance, ragdoll.groundedLayerMask, out _);

    /// <summary>Nothing is seen of it at 0, and all at 1.</summary>
    void Unfold(float progress)
    {
        foreach (Body canvas in canvases)
        {
            SceneObject picture = GetVisual(canvas);
            picture.Position = Vector2.Lerp(handle.Object.Position, canvas.Object.Position, progress);
            picture.Scale = new(progress);
        }
    }

    static void SetMinViewSize(float size)
    {
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.MinCamSize = size;
    }

    static SceneObject GetVisual(Body canvas) => canvas.Object.Children[0];
}
