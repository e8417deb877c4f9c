using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Edits the poses of riders by letting the mouse drag a figure on a parked vehicle.</summary>
public class RidingEditor : ArenaEditor
{
    const float MaxLean = 180,   // degrees
        HipBreakForce = 9000, LimbBreakForce = 3000,   // newtons
        DropHeight = 1,   // metres
        RideTime = 2,   // seconds
        TurnSpeed = 60,   // degrees per second
        ViewSize = 2;   // half the view height, in metres

    readonly List<Body> _parts = [];
    SceneObject _root;
    DraggableSkeleton _skeleton;
    Vehicle _vehicle;
    VehicleInfo _info;
    int _pose;

    /// <summary>The rotation of the whole figure, in degrees. Bending joints isn't enough to turn the figure onto its belly or its head.</summary>
    float _rotation;

    static SController Figure => FigureSandbox.Figure;

    VehicleInfo[] Vehicles => field ??= [.. Game.contentManager.VehicleInfos.Where(static info => !info.Template.IsEmpty).OrderBy(static info => info.Type)];

    string PoseName => $"{_info.Type}_{_pose}";
    string PoseFilePath => System.IO.Path.Combine(Assets.Root, "Vehicles", "Poses", PoseName + ".json");

    /// <summary>Opens one of a vehicle's riding poses. A new pose starts as a copy of the vehicle's first pose, or upright if there is none.</summary>
    public void Open(VehicleInfo vehicle, int pose)
    {
        (_info, _pose) = (vehicle, pose);
        SetUpRider(FindPose(PoseName) ?? FindPose($"{vehicle.Type}_0"));
    }

    /// <summary>Moves the hip or the far end of a limb to a position relative to the vehicle.</summary>
    public void MoveLimb(string limb, Vector2 position) => _skeleton.MoveHandle(limb, _vehicle.MainRb.Object.ToWorld(position));

    /// <summary>Bends a joint to an angle in degrees.</summary>
    public void SetJointAngle(string limb, float angle) => _skeleton.BendJoint(SUtils.GetLimb(limb), angle - _skeleton.Pose.Angles[SUtils.GetLimb(limb)]);

    /// <summary>Rotates the whole figure around its hip. At 90 degrees, it lies on its back.</summary>
    public void SetRotation(float angle)
    {
        _rotation = angle;
        _skeleton.SetPose(_skeleton.Pose, _skeleton.HipPosition);
    }

    /// <summary>Attaches a limb to the nearest part of the vehicle, or detaches it. Feet are attached at the heel and the toes, other limbs at a single point.</summary>
    public void ToggleJoint(string limb)
    {
        SceneObject bone = Figure.animationController.animationLimbs[SUtils.GetLimb(limb)].t;
        if (bone.Get<JointPresenter>() != null)
        {
            _vehicle.RemoveJoints(bone);
            return;
        }
        var tip = new Vector2(FigureInfo.Current[limb].Bone.Length(), 0);
        foreach (Vector2 anchor in limb == "spine0" ? [default] : limb.EndsWith("leg3") ? [default, tip] : new[] { tip })
            _vehicle.AddJoint(Figure, limb, new()
            {
                ConnectedBodyPath = FindNearestPart(bone.ToWorld(anchor)).Name,
                JointData = new JointModel_Hinge { Anchor = anchor, AutoConnectedAnchor = true, BreakForce = limb == "spine0" ? HipBreakForce : LimbBreakForce },
            });
    }

    public void Save()
    {
        VehiclePose pose = _vehicle.SaveStickPose(Figure);
        var json = new JObject { ["type"] = nameof(VehiclePose), ["RootPosition"] = ReadableJson.FormatPosition(pose.RootPosition) };
        if (_rotation != 0)
            json["RootRotation"] = Math.Round(_rotation, 1);
        json["Limbs"] = new JArray(pose.Limbs.Select(ToJson));
        ReadableJson.Save(PoseFilePath, json);
        Assets.ClearDataCache();
    }

    /// <summary>Drops the vehicle with its rider and drives it for a moment.</summary>
    public async Task RunTestDrive()
    {
        VehiclePose pose = _vehicle.SaveStickPose(Figure);
        _vehicle.Object.Active = false;
        var vehicle = _info.Template.Asset!.Create<Vehicle>(_root);
        vehicle.Object.LocalPosition = new(0, DropHeight);
        FigureSandbox.StartRagdoll(Figure);
        vehicle.MountStick(Figure, pose);
        (vehicle as CarVehicle)?.SetGas(true);
        await After.Seconds(RideTime);
        if (vehicle.Exists())   // otherwise, the editor is already showing another pose
            SetUpRider(pose);
    }

    protected override CameraState Open()
    {
        Open(Vehicles[0], 0);
        return new() { center = _root.Position + new Vector2(0, 1.4f), size = ViewSize };
    }

    protected override void UpdateEditor()
    {
        const string helpText = "drag  move hands, feet, hip, neck or head\nLeft, Right  rotate the figure\nT  attach or detach the limb under the mouse\n"
            + "Space  test drive\nEnter  save\nPageUp, PageDown  change vehicle\nP  next pose\nG  close the riding editor";
        Korvo.Console.LogGUI($"{PoseName}\n{helpText}");
        _skeleton.Drag(SandboxMouse.WorldPosition);
        int rotationInput = (Input.Held(Key.Left) ? 1 : 0) - (Input.Held(Key.Right) ? 1 : 0);
        if (rotationInput != 0)
            SetRotation(_rotation + rotationInput * TurnSpeed * Clock.RealDelta);
        int vehicle = Array.IndexOf(Vehicles, _info);
        if (Input.Pressed(Key.T) && _skeleton.FindHandle(SandboxMouse.WorldPosition) is { } limb)
            ToggleJoint(limb.Replace("leg2", "leg3"));
        else if (Input.Pressed(Key.Space))
            _ = RunTestDrive();
        else if (Input.Pressed(Key.Enter))
            Save();
        else if (TurnPage(ref vehicle, Vehicles.Length))
            Open(Vehicles[vehicle], 0);
        else if (Input.Pressed(Key.P))
            Open(_info, (_pose + 1) % (_vehicle.Poses.Count + 1));
    }

    protected override void SetOpen(bool isOpen)
    {
        GameplayUI.inst?.Object.Active = !isOpen;   // the gameplay buttons use the same keys
        base.SetOpen(isOpen);
    }

    void SetUpRider(VehiclePose? pose)
    {
        TestArena arena = ResetArena();
        _root = arena.Add(new SceneObject("vehicle", position: new(0, 0.05f)));
        SPlayer.instance = arena.AddPlayer(FigureSandbox.HipHeight).Get<SPlayer>()!;
        SPlayer.instance.gadgets.DrawGadget(null);
        Figure.animationController.EnableAnimator(false);
        Figure.ikController.ActivateIK(false, SOrientation.none);
        _vehicle = _info.Template.Asset!.Create<Vehicle>(_root);
        _parts.Clear();
        _vehicle.GetAllInChildren(_parts);
        _parts.ForEach(static part => part.Kinematic = true);
        _skeleton = new(Figure, Show, MaxLean, "rarm2", "larm2", "rleg2", "lleg2");
        _rotation = pose?.RootRotation ?? 0;
        if (pose != null)
            _vehicle.LoadStickPose(Figure, pose);
        _skeleton.SetPose(pose == null ? new() { Angles = [180, 0, 0, 0, 0, 0, 0, 0, 0, 0, -90, 0, 0, -90] } : Figure.activeAnimation.GetCurrentPose(), pose?.RootPosition ?? new(0, 1));
    }

    void Show(StickPose pose, Vector2 hipPosition)
    {
        SceneObject skeleton = Figure.animationController.Object;
        (skeleton.Position, skeleton.Angle) = (_vehicle.MainRb.Object.ToWorld(hipPosition), _vehicle.MainRb.Object.Angle + _rotation);
        Figure.animationController.animationCallbacks.pose!.ApplyPose(pose.Angles, default);
    }

    /// <summary>Returns the vehicle's nearest part to which a limb can be attached. Wheels don't count, because they would spin the rider around.</summary>
    SceneObject FindNearestPart(Vector2 point) => _parts.Where(static part => part.Get<Wheel>() == null).MinBy(part => Vector2.Distance(part.Get<Collider>()?.ClosestPoint(point) ?? part.Object.Position, point))!.Object;

    static VehiclePose? FindPose(string poseName) => Assets.Has<VehiclePose>("Vehicles/Poses/" + poseName) ? Assets.Get<VehiclePose>("Vehicles/Poses/" + poseName) : null;

    static JObject ToJson(VehiclePose.LimbInfo limb)
    {
        var json = new JObject { ["LimbName"] = limb.LimbName, ["LocalRotation"] = Math.Round(limb.LocalRotation, 1) };
        if (limb.JointsData.Count > 0)
            json["JointsData"] = new JArray(limb.JointsData.Select(ToJson));
        return json;
    }

    static JObject ToJson(VehicleJointData joint) => new()
    {
        ["ConnectedBodyPath"] = joint.ConnectedBodyPath,
        ["JointData"] = new JObject
        {
            [nameof(JointModel.JointType)] = joint.JointData.JointType.ToString(),
            [nameof(JointModel.Anchor)] = new JObject { ["x"] = Math.Round(joint.JointData.Anchor.X, 3), ["y"] = Math.Round(joint.JointData.Anchor.Y, 3) },
            [nameof(JointModel.AutoConnectedAnchor)] = joint.JointData.AutoConnectedAnchor,
            [nameof(JointModel.BreakForce)] = joint.JointData.BreakForce,
        },
    };

    [Template("DevTools/Vehicles/RidingEditor")]
    static SceneObject CreateEditor() => new("riding editor") { new RidingEditor() };
}
