using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.Stick.Animation;

namespace Mirevale.Equipment.Vehicles;

/// <summary>Handles the rider: a ragdoll that tries to hold its pose, with some of its limbs attached to the vehicle.</summary>
public partial class Vehicle
{
    const string HipLimb = "spine0";   // the camera follows this limb after the rider gets off

    readonly List<JointPresenter> _jointPresenters = [];
    readonly List<Joint> _stickJoints = [];
    VehicleControlScreen? _controlScreen;
    bool _isMounting;

    /// <summary>The riding poses, in the order the player switches between them. The first is the normal way to sit, and the others are jokes.</summary>
    public List<VehiclePose> Poses = [];

    /// <summary>Whether riders pass through the vehicle, so they don't collide with their own seat. Still applies after they get off.</summary>
    public bool IgnoreCollisionOnMount;

    public SController? Stick { get; private set; }
    public bool IsMounted => Stick.Exists();

    /// <summary>Seats the figure immediately, replacing any current rider. Without a pose, uses the one the player last chose for this type of vehicle.</summary>
    public virtual void MountStick(SController stick, VehiclePose? pose)
    {
        ClearStick();
        stick.CurrentVehicle?.ClearStick();
        Stick = stick;
        stick.SetCurrentVehicle(this);
        stick.Ungrab();   // a hand may have grabbed something on the way to the vehicle
        stick.OnDieEvent += HideControls;
        stick.animationController.EnableAnimator(false);
        LoadStickPose(stick, stick.physicsController, pose ?? GetSelectedPose());
        if (IgnoreCollisionOnMount)
            stick.physicsController.EnableCollisonWith(AllColliders, false);
    }

    /// <summary>Seats a moving figure in the next physics step, and gives the player the vehicle's controls.</summary>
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
        SlowmotionManager.InstanceIfExist?.EndSlowmotion();   // a crash may have left slow motion on
        ActivateScreenControls();
    }

    public virtual void Dismount() => ClearStick();

    /// <summary>Called before a figure gets on, so overturned vehicles can right themselves.</summary>
    protected virtual void SetUpright() { }

    /// <summary>Puts the rider back in the seat after the vehicle has been moved.</summary>
    protected void ReseatRider() => LoadStickPose(Stick!, Stick!.physicsController, GetSelectedPose());

    /// <summary>Drops the rider, who keeps moving at the same speed.</summary>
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

    /// <summary>Throws the rider off when the vehicle stops abruptly. The rider keeps the speed from before the impact, plus a push.</summary>
    protected void ThrowRider(Vector2 push)
    {
        SController stick = Stick!;
        foreach (SPhysicsLimb limb in stick.physicsController.physicsLimbs)
            limb.rb.Velocity = limb.rb.VelocityBeforeStep + push;
        ClearStick();
    }

    /// <summary>Arranges the figure's limbs according to the pose. The ragdoll gets physics joints, while the skeleton's joints are only for the pose editor.</summary>
    public void LoadStickPose(SController stick, ISLimbsHolder model, VehiclePose pose)
    {
        ClearJoints(stick);
        stick.SetOrientation(pose.Orientation);
        SAController skeleton = stick.animationController;
        bool isMirrored = MainRb.Object.Mirrored;
        (skeleton.Object.Position, skeleton.Object.Angle) = (MainRb.Object.ToWorld(pose.RootPosition), MainRb.Object.Angle + (isMirrored ? -pose.RootRotation : pose.RootRotation));
        skeleton.animationCallbacks.pose!.Apply();   // resets joints that came apart in flight
        foreach (VehiclePose.LimbInfo limb in pose.Limbs)
            skeleton.animationLimbs[SUtils.GetLimb(limb.LimbName)].t.LocalAngle = limb.LocalRotation;
        if (isMirrored)
            stick.SetOrientation(SUtils.ToOrientation(-SUtils.ToInt(pose.Orientation)));   // mirrors the whole pose
        if (model.ModelType == StickModel.Physics)
            AlignRagdoll(stick);
        foreach (VehiclePose.LimbInfo limb in pose.Limbs)
            foreach (VehicleJointData joint in limb.JointsData)
                CreateJoint(stick, model, limb.LimbName, joint);
    }

    public void LoadStickPose(SController stick, VehiclePose pose) => LoadStickPose(stick, stick.animationController, pose);

    /// <summary>Returns the skeleton's current pose and joints, in the form <see cref="LoadStickPose(SController, VehiclePose)"/> expects.</summary>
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
                JointsData = [.. _jointPresenters.Where(joint => joint.BodyTransform == limb.t).Select(joint => new VehicleJointData { ConnectedBodyPath = GetPath(joint.ConnectedTransform), JointData = joint.ModelBase })],
            })],
        };
    }

    /// <summary>Connects a limb of the skeleton to a part of the vehicle, to be saved with the pose.</summary>
    public void AddJoint(SController stick, string limbName, VehicleJointData jointData) => CreateJoint(stick, stick.animationController, limbName, jointData);

    public void RemoveJoints(SceneObject limb)
    {
        _jointPresenters.FindAll(joint => joint.BodyTransform == limb).ForEach(static joint => joint.Destroy());
        _jointPresenters.RemoveAll(joint => joint.BodyTransform == limb);
    }

    public void ClearJoints(SController? stick)
    {
        _jointPresenters.ForEach(static joint => joint.Destroy());
        _stickJoints.ForEach(static joint => joint.Destroy());
        _jointPresenters.Clear();
        _stickJoints.Clear();
    }

    /// <summary>Returns the part's path below the vehicle's own object, e.g. "body/seat".</summary>
    string GetPath(SceneObject part) => part.Parent == Object ? part.Name : $"{GetPath(part.Parent!)}/{part.Name}";

    /// <summary>Returns the pose the player last chose, or the closest one that still exists. If there are no poses, returns an empty one, and the rider falls off immediately.</summary>
    VehiclePose GetSelectedPose()
    {
        if (Poses.Count == 0)
            return new();
        var vehicleData = Game.DataController.GetVehicleData(Info.Type);
        vehicleData.PoseIndex = Math.Clamp(vehicleData.PoseIndex, 0, Poses.Count - 1);
        return Poses[vehicleData.PoseIndex];
    }

    /// <summary>Moves the ragdoll to the skeleton's pose at the vehicle's speed. The skeleton then stands up again, ready for the next stage.</summary>
    void AlignRagdoll(SController stick)
    {
        SPController ragdoll = stick.physicsController;
        ragdoll.AlignToAnimation(stick);
        foreach (SPhysicsLimb limb in ragdoll.physicsLimbs)
            (limb.rb.Velocity, limb.rb.Spin) = (MainRb.VelocityAt(limb.t.Position), MainRb.Spin);
        stick.activeAnimation.StepAnimation();
        stick.animationController.Object.Angle = 0;
    }

    void CreateJoint(SController stick, ISLimbsHolder model, string limbName, VehicleJointData jointData)
    {
        if (jointData.JointData is not { } joint)
            return;   // unknown joint type
        if (Object.FindChild(jointData.ConnectedBodyPath)?.Get<Body>() is not { } vehicleBody)
        {
            Log.Error("Can't find vehicle body with path: " + jointData.ConnectedBodyPath);
            return;
        }
        SceneObject limb = model.GetLimb(limbName)!.GetTransform();
        bool isRagdoll = model.ModelType == StickModel.Physics;
        if (JointPresenterFactory.Create(limb, isRagdoll ? ConvertToRagdoll(joint, stick.activeAnimation.GetConversion(limbName)) : joint) is not { } presenter)
            return;
        (presenter.BodyTransform, presenter.ConnectedTransform) = (limb, vehicleBody.Object);
        _jointPresenters.Add(presenter);
        if (!isRagdoll)
            return;
        _stickJoints.Add(presenter.CreatePhysicsJoint(new(limb.Get<Body>()!, vehicleBody)));
    }

    /// <summary>Converts a joint's anchor from the skeleton's limb to the ragdoll's.</summary>
    static JointModel ConvertToRagdoll(JointModel joint, SPtoAConvert limb)
    {
        JointModel model = joint.Copy();
        model.Anchor = Geometry.Rotate(joint.Anchor - limb.relativePosition, -limb.fromToRotation);
        return model;
    }

    bool CanMount(SController stick) => this.Exists() && !IsWrecked && !IsMounted && stick.Exists() && stick is { IsFree: true, IsMountedOnVehicle: false };

    /// <summary>Removes the vehicle's controls from the screen, e.g. because the rider has died.</summary>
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
