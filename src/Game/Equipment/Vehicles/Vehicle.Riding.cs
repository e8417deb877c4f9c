using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.Stick.Animation;

namespace Mirevale.Equipment.Vehicles;

/// <summary>Its rider is a ragdoll that strives for his pose, tied to it by some of his limbs.</summary>
public partial class Vehicle
{
    /// <summary>What his seat holds.</summary>
    const string HipLimb = "spine0";

    readonly List<JointPresenter> _jointPresenters = [];
    readonly List<Joint> _stickJoints = [];
    VehicleControlScreen? _controlScreen;
    bool _isMounting;

    /// <summary>In the order in which the player changes them. The first is how one sits, the others are jokes.</summary>
    public List<VehiclePose> Poses = [];

    /// <summary>Else he fights his seat. He passes through it from then on, also when he has got off.</summary>
    public bool IgnoreCollisionOnMount;

    public SController? Stick { get; private set; }
    public bool IsMounted => Stick.Exists();

    /// <summary>At once, in place of whoever sat here. Without a pose he takes the one that the player chose last for this kind.</summary>
    public virtual void MountStick(SController stick, VehiclePose? pose)
    {
        ClearStick();
        stick.CurrentVehicle?.ClearStick();
        Stick = stick;
        stick.SetCurrentVehicle(this);
        stick.Ungrab();   // a hand may have caught something as he got on
        stick.OnDieEvent += HideControls;
        stick.animationController.EnableAnimator(false);
        LoadStickPose(stick, stick.physicsController, pose ?? GetSelectedPose());
        if (IgnoreCollisionOnMount)
            stick.physicsController.EnableCollisonWith(AllColliders, false);
    }

    /// <summary>Takes a free figure out of its flight, in the next step of physics.</summary>
    public async Task MountStickRuntime(SController stick)
    {
        _isMounting = true;
        stick.Get<SWeaponController>()?.EndShootMode();
        stick.movement.GoLimp();
        stick.SwitchToRagdoll();
        await After.Step;
        _isMounting = false;
        if (!CanMount(stick))
            return;
        SetUpright();
        MountStick(stick, pose: null);
        if (!stick.IsPlayer || !GameplayUI.inst.Exists())
            return;
        SlowmotionManager.InstanceIfExist?.EndSlowmotion();   // of his last crash
        ActivateScreenControls();
    }

    public virtual void Dismount() => ClearStick();

    /// <summary>Whoever gets on sees to it first, if it can fall over.</summary>
    protected virtual void SetUpright() { }

    /// <summary>The vehicle has been moved below him.</summary>
    protected void ReseatRider() => LoadStickPose(Stick!, Stick!.physicsController, GetSelectedPose());

    /// <summary>He falls off as he is.</summary>
    public virtual void ClearStick()
    {
        if (Stick is not { } stick)
            return;
        ClearJoints(stick);
        Stick = null;
        if (!stick.Exists())
            return;
        stick.SetCurrentVehicle(null);
        stick.OnDieEvent -= HideControls;
        stick.animationController.EnableAnimator(true);
        if (stick.IsPlayer)
            RestoreControls(stick);
    }

    /// <summary>The vehicle has stopped, and so have his ties stopped him: he flies on as fast as he came, and a push faster.</summary>
    protected void ThrowRider(Vector2 push)
    {
        SController stick = Stick!;
        foreach (SPhysicsLimb limb in stick.physicsController.physicsLimbs)
            limb.rb.Velocity = limb.rb.VelocityBeforeStep + push;
        ClearStick();
    }

    /// <summary>Lays the figure's limbs as the pose says. Tied with them is only the ragdoll; on the skeleton the ties can be looked at.</summary>
    public void LoadStickPose(SController stick, ISLimbsHolder model, VehiclePose pose)
    {
        ClearJoints(stick);
        stick.SetOrientation(pose.Orientation);
        SAController skeleton = stick.animationController;
        bool isMirrored = MainRb.Object.Mirrored;
        (skeleton.Object.Position, skeleton.Object.Angle) = (MainRb.Object.ToWorld(pose.RootPosition), MainRb.Object.Angle + (isMirrored ? -pose.RootRotation : pose.RootRotation));
        skeleton.animationCallbacks.pose!.Apply();   // closes joints that a flight has pulled apart
        foreach (VehiclePose.LimbInfo limb in pose.Limbs)
            skeleton.animationLimbs[SUtils.GetLimb(limb.LimbName)].t.LocalAngle = limb.LocalRotation;
        if (isMirrored)
            stick.SetOrientation(SUtils.ToOrientation(-SUtils.ToInt(pose.Orientation)));   // turns the whole pose round
        if (model.ModelType == StickModel.Physics)
            AlignRagdoll(stick);
        foreach (VehiclePose.LimbInfo limb in pose.Limbs)
            foreach (VehicleJointData tie in limb.JointsData)
                CreateTie(stick, model, limb.LimbName, tie);
    }

    public void LoadStickPose(SController stick, VehiclePose pose) => LoadStickPose(stick, stick.animationController, pose);

    /// <summary>What is seen of the skeleton's pose and its ties, for <see cref="LoadStickPose(SController, VehiclePose)"/>.</summary>
    public VehiclePose SaveStickPose(SController stick)
    {
        SAController skeleton = stick.animationController;
        return new()
        {
            RootPosition = MainRb.Object.ToLocal(skeleton.Object.Position),
            RootRotation = Geometry.NormalizeAngle(skeleton.Object.Angle - MainRb.Object.Angle),
            Orientation = stick.Orientation,
            Limbs = [.. skeleton.animationLimbs.Select(limb => new VehiclePose.LimbInfo
            {
                LimbName = limb.limbName,
                LocalRotation = Geometry.NormalizeAngle(limb.t.LocalAngle),
                JointsData = [.. _jointPresenters.Where(tie => tie.BodyTransform == limb.t).Select(tie => new VehicleJointData { ConnectedBodyPath = GetPath(tie.ConnectedTransform), JointData = tie.ModelBase })],
            })],
        };
    }

    /// <summary>Ties a limb of the skeleton to a part of the vehicle, to be saved with the pose.</summary>
    public void AddTie(SController stick, string limbName, VehicleJointData tie) => CreateTie(stick, stick.animationController, limbName, tie);

    public void RemoveTies(SceneObject limb)
    {
        _jointPresenters.FindAll(tie => tie.BodyTransform == limb).ForEach(static tie => tie.Destroy());
        _jointPresenters.RemoveAll(tie => tie.BodyTransform == limb);
    }

    public void ClearJoints(SController? stick)
    {
        _jointPresenters.ForEach(static tie => tie.Destroy());
        _stickJoints.ForEach(static joint => joint.Destroy());
        _jointPresenters.Clear();
        _stickJoints.Clear();
    }

    /// <summary>From the vehicle's own object.</summary>
    string GetPath(SceneObject part) => part.Parent == Object ? part.Name : $"{GetPath(part.Parent!)}/{part.Name}";

    /// <summary>One that was saved for a vehicle with more poses is corrected. Where no file of a pose can be read he falls off at once.</summary>
    VehiclePose GetSelectedPose()
    {
        if (Poses.Count == 0)
            return new();
        var saved = Game.DataController.GetVehicleData(Info.Type);
        saved.PoseIndex = Math.Clamp(saved.PoseIndex, 0, Poses.Count - 1);
        return Poses[saved.PoseIndex];
    }

    /// <summary>The ragdoll lies where the skeleton does, and moves with the vehicle. The skeleton stands up again, for the next stage.</summary>
    void AlignRagdoll(SController stick)
    {
        SPController ragdoll = stick.physicsController;
        ragdoll.AlignToAnimation(stick);
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            (limb.rb.Velocity, limb.rb.Spin) = (MainRb.VelocityAt(limb.t.Position), MainRb.Spin);
        stick.activeAnimation.StepAnimation();
        stick.animationController.Object.Angle = 0;
    }

    void CreateTie(SController stick, ISLimbsHolder model, string limbName, VehicleJointData tie)
    {
        if (tie.JointData is not { } joint)
            return;   // of a kind that nobody knows
        if (Object.FindChild(tie.ConnectedBodyPath)?.Get<Body>() is not { } seat)
        {
            Log.Error("Can't find vehicle body with path: " + tie.ConnectedBodyPath);
            return;
        }
        SceneObject limb = model.GetLimb(limbName)!.GetTransform();
        bool isReal = model.ModelType == StickModel.Physics;
        if (JointPresenterFactory.Create(limb, isReal ? ConvertToRagdoll(joint, stick.activeAnimation.GetConversion(limbName)) : joint) is not { } presenter)
            return;
        (presenter.BodyTransform, presenter.ConnectedTransform) = (limb, seat.Object);
        _jointPresenters.Add(presenter);
        if (!isReal)
            return;
        _stickJoints.Add(presenter.CreatePhysicsJoint(new(limb.Get<Body>()!, seat)));
    }

    /// <summary>The anchor is written down for the skeleton's limb.</summary>
    static JointModel ConvertToRagdoll(JointModel tie, SPtoAConvert limb)
    {
        JointModel model = tie.Copy();
        model.Anchor = Geometry.Rotate(tie.Anchor - limb.relativePosition, -limb.fromToRotation);
        return model;
    }

    bool CanMount(SController stick) => this.Exists() && !IsWrecked && !IsMounted && stick.Exists() && stick is { IsFree: true, IsMountedOnVehicle: false };

    /// <summary>The dead stay on their seats, but drive no further.</summary>
    void HideControls()
    {
        if (_controlScreen.Exists() && GameplayUI.inst.Exists())
            GameplayUI.inst.PopControlScreen(_controlScreen, destroy: true);
        _controlScreen = null;
    }

    void RestoreControls(SController stick)
    {
        HideControls();
        if (CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.LeaveVehicle(stick.physicsController, HipLimb);
    }
}
