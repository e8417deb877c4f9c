using Korvo.Audio;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Equipment.Gadgets;

/// <summary>A parachute that opens above the figure. Wind from below carries it, and the player steers it left and right.</summary>
public class ParachuteController : Gadget
{
    const float OpeningTime = 0.35f;   // seconds
    const float ViewHalfHeight = 10;   // metres; enough to see both the canopy and the ground
    const float BodyDrag = 0.5f;   // fraction of their speed the figure's limbs lose per second, to damp the swinging
    const float WindDepth = 10;   // metres below the canopy where the wind starts
    const float GroundCheckDistance = 1.3f,   // metres below the middle of the torso
        MaxLandedSpeed = 0.5f,   // m/s
        LandedTime = 0.5f;   // seconds on the ground before the parachute is put down

    /// <summary>Where a cord is attached to a canvas panel, in the panel's local space.</summary>
    static readonly Vector2 CordOffset = new(0, 0.15f);

    /// <summary>The canopy's panels, from left to right. The first child of each panel is its sprite.</summary>
    public Body[] canvases = [];
    public Body handle;
    public SceneObject[] ropes = [];   // one per panel
    public float controllForce = 20;   // newtons, to the left or right
    public float startUpForce = 4.5f;   // newtons for each wind ray that hits the canopy
    public float maxUpForceMagnitudePercent = 0.5f,   // maximum fraction by which the wind's strength varies
        maxUpForceMagnitudeChangeTimer = 1;   // seconds between changes in the wind's strength
    public int raysCount = 20;   // number of wind rays, which are cast upwards to find the parts of the canopy the wind pushes
    public float upForceCheckDst = 0.1f;   // metres between the wind rays
    public LayerSet parachuteMask;   // layers the wind pushes
    public AudioInfoSO OpeningSound;

    float _upForce;   // newtons for each wind ray that hits the canopy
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
            PutDown();   // otherwise, the canopy would hold the figure upright on the spot forever
            ResumeWalking();
        }
    }

    protected override void OnLateFrame()
    {
        for (int i = 0; i < ropes.Length; i++)
        {
            Vector2 start = GetVisual(canvases[i]).ToWorld(CordOffset), offset = handle.Object.Position - start;
            (ropes[i].Position, ropes[i].Angle, ropes[i].Scale) = (start, Geometry.AngleOf(offset), new(offset.Length(), 1));
        }
    }

    void ApplyWind()
    {
        if (Clock.Now >= _nextWindChangeTime)
            (_nextWindChangeTime, _upForce) = (Clock.Now + maxUpForceMagnitudeChangeTimer, startUpForce * (1 + MRandom.Range(-maxUpForceMagnitudePercent, maxUpForceMagnitudePercent)));
        Vector2 firstRayStart = canvases[canvases.Length / 2].Object.Position - new Vector2(upForceCheckDst * (raysCount / 2), WindDepth);
        for (int i = 0; i < raysCount; i++)
            if (Physics.Raycast(firstRayStart + new Vector2(upForceCheckDst * i, 0), Vector2.UnitY, 2 * WindDepth, parachuteMask, out RayHit hit))
                hit.Body!.AddForceAt(new(0, _upForce), hit.Point);
    }

    /// <summary>Pushes the canopy sideways. Part of the force acts at the handle, which tilts the canopy.</summary>
    void Steer(float force)
    {
        foreach (Body canvas in canvases)
        {
            canvas.AddForceAt(new(force, 0), handle.Object.Position);
            canvas.AddForce(new(2 * force, 0));
        }
    }

    /// <summary>Damps the figure's swinging. Also cancels the figure's own rotation, which would otherwise send it whirling around the handle.</summary>
    static void DampSwing(SPController ragdoll)
    {
        ragdoll.SetTorque(0);
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            limb.rb.Velocity *= 1 - BodyDrag * Clock.Step;
    }

    static bool HasLanded(SPController ragdoll) =>
        ragdoll.GetMeanVelocity().Length() < MaxLandedSpeed && Physics.Raycast(ragdoll.GetRootT().Position, -Vector2.UnitY, GroundCheckDistance, ragdoll.groundedLayerMask, out _);

    /// <summary>Unfolds the canopy from the handle while `progress` goes from 0 to 1.</summary>
    void Unfold(float progress)
    {
        foreach (Body canvas in canvases)
        {
            SceneObject visual = GetVisual(canvas);
            visual.Position = Vector2.Lerp(handle.Object.Position, canvas.Object.Position, progress);
            visual.Scale = new(progress);
        }
    }

    static void SetMinViewSize(float size)
    {
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.MinCamSize = size;
    }

    static SceneObject GetVisual(Body canvas) => canvas.Object.Children[0];
}
