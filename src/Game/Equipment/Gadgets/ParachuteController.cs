using Korvo.Audio;
using Mirevale.Gameplay.View;

namespace Mirevale.Equipment.Gadgets;

/// <summary>A canopy that shoots up out of his hands. The wind lifts it where it spreads over its middle, and he steers it from below.</summary>
public class ParachuteController : Gadget
{
    /// <summary>In seconds.</summary>
    const float OpeningTime = 0.35f;

    /// <summary>Half the height in which canopy and landing are seen.</summary>
    const float View = 10;

    /// <summary>The share of their speed that his limbs lose to the wind in a second. It calms his swinging.</summary>
    const float BodyDrag = 0.5f;

    /// <summary>From so far below the canopy the wind is felt, in metres.</summary>
    const float WindDepth = 10;

    /// <summary>He has landed once there is ground so many metres below his hip, and he has been slower than so many metres a second for so many seconds.</summary>
    const float LegRoom = 1.3f, Still = 0.5f, Rest = 0.5f;

    /// <summary>Where a cord is sewn to the picture of its canvas.</summary>
    static readonly Vector2 Seam = new(0, 0.15f);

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
    double _nextWind, _movedAt;

    protected override void OnEquip()
    {
        base.OnEquip();
        _movedAt = Clock.Now;
        Object.Position = Stick.physicsController.GetMiddleGrabPoint();
        foreach (Body canvas in canvases)
            canvas.Velocity = handle.Velocity = Stick.physicsController.GetRootVelocity();
        PutIntoHands(handle.Object, handle.Object.Position);
        Tween.Value(this, 0, 1, OpeningTime, Unfold).With(Ease.OutBack);
        EffectsManager.Vibrate(HapticPreset.SoftImpact);
        AudioManager.Instance.PlayAt(OpeningSound, Object.Position);
        SetView(View);
    }

    protected override void OnUnequip()
    {
        base.OnUnequip();
        SetView(0);
    }

    protected override void OnDestroyed()
    {
        if (IsHeld)
            SetView(0);
    }

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        Lift();
        if (!IsHeld)
            return;
        Steer(Stick.torqueInput * controllForce);
        Slow(Stick.physicsController);
        if (!StandsStill(Stick.physicsController))
            _movedAt = Clock.Now;
        else if (Clock.Now > _movedAt + Rest)
        {
            PutDown();   // or the cloth would hold him upright on the spot for good
            WalkOn();
        }
    }

    protected override void OnLateFrame()
    {
        for (int i = 0; i < ropes.Length; i++)
        {
            Vector2 from = PictureOf(canvases[i]).ToWorld(Seam), way = handle.Object.Position - from;
            (ropes[i].Position, ropes[i].Angle, ropes[i].Scale) = (from, Geometry.AngleOf(way), new(way.Length(), 1));
        }
    }

    void Lift()
    {
        if (Clock.Now >= _nextWind)
            (_nextWind, _upForce) = (Clock.Now + maxUpForceMagnitudeChangeTimer, startUpForce * (1 + MRandom.Range(-maxUpForceMagnitudePercent, maxUpForceMagnitudePercent)));
        Vector2 below = canvases[canvases.Length / 2].Object.Position - new Vector2(upForceCheckDst * (raysCount / 2), WindDepth);
        for (int i = 0; i < raysCount; i++)
            if (Physics.Raycast(below + new Vector2(upForceCheckDst * i, 0), Vector2.UnitY, 2 * WindDepth, parachuteMask, out RayHit hit))
                hit.Body!.AddForceAt(new(0, _upForce), hit.Point);
    }

    /// <summary>The canopy tilts, since he pulls at it from below.</summary>
    void Steer(float push)
    {
        foreach (Body canvas in canvases)
        {
            canvas.AddForceAt(new(push, 0), handle.Object.Position);
            canvas.AddForce(new(2 * push, 0));
        }
    }

    /// <summary>He hangs still: whoever turned himself here would be whirled around the handle.</summary>
    static void Slow(SPController ragdoll)
    {
        ragdoll.SetTorque(0);
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            limb.rb.Velocity *= 1 - BodyDrag * Clock.Step;
    }

    static bool StandsStill(SPController ragdoll) =>
        ragdoll.GetMeanVelocity().Length() < Still && Physics.Raycast(ragdoll.GetRootT().Position, -Vector2.UnitY, LegRoom, ragdoll.groundedLayerMask, out _);

    /// <summary>Nothing is seen of it at 0, and all at 1.</summary>
    void Unfold(float share)
    {
        foreach (Body canvas in canvases)
        {
            SceneObject picture = PictureOf(canvas);
            picture.Position = Vector2.Lerp(handle.Object.Position, canvas.Object.Position, share);
            picture.Scale = new(share);
        }
    }

    static void SetView(float size)
    {
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.MinCamSize = size;
    }

    static SceneObject PictureOf(Body canvas) => canvas.Object.Children[0];
}
