using Mirevale.DevTools.Figure;
using Mirevale.DevTools.Sandbox;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Equipment.Vehicles.Joints;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Newtonsoft.Json.Linq;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Seats a figure on a vehicle that stands still. What the mouse makes of it goes into the files of poses.</summary>
public class RidingDesk : ArenaEditor
{
    const float MaxLean = 180, HipBreakForce = 9000, LimbBreakForce = 3000, DropHeight = 1, RideTime = 2, TurnSpeed = 60, ViewSize = 2;

    readonly List<Body> _parts = [];
    SceneObject _root;
    DraggableSkeleton _puppet;
    Vehicle _vehicle;
    VehicleInfo _info;
    int _pose;

    /// <summary>Of all of him, in degrees: joints alone can't lay him on his belly or on his head.</summary>
    float _rotation;

    static SController Figure => FigureSandbox.Figure;

    VehicleInfo[] Vehicles => field ??= [.. Game.contentManager.VehicleInfos.Where(static info => !info.Template.IsEmpty).OrderBy(static info => info.Type)];

    string PoseName => $"{_info.Type}_{_pose}";
    string PoseFile => System.IO.Path.Combine(Assets.Root, "Vehicles", "Poses", PoseName + ".json");

    /// <summary>A pose that isn't there yet begins as the first one of the same vehicle, or upright.</summary>
    public void Open(VehicleInfo vehicle, int pose)
    {
        (_info, _pose) = (vehicle, pose);
        SetUpRider(FindPose(PoseName) ?? FindPose($"{vehicle.Type}_0"));
    }

    /// <summary>Seen from the vehicle: the far end of a limb, or the hip.</summary>
    public void MoveLimb(string limb, Vector2 at) => _puppet.MoveHandle(limb, _vehicle.MainRb.Object.ToWorld(at));

    /// <summary>To a joint angle, in degrees.</summary>
    public void SetJointAngle(string limb, float angle) => _puppet.Bend(SUtils.GetLimb(limb), angle - _puppet.Pose.Angles[SUtils.GetLimb(limb)]);

    /// <summary>Head over heels around his hip: 90 is on his back.</summary>
    public void SetRotation(float angle)
    {
        _rotation = angle;
        _puppet.SetPose(_puppet.Pose, _puppet.HipPosition);
    }

    /// <summary>To the vehicle's nearest body: feet at heel and toe, all others at one point. What was tied is free.</summary>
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
                ConnectedBodyPath = NearestPart(bone.ToWorld(anchor)).Name,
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
        ReadableJson.Save(PoseFile, json);
        Assets.ForgetData();
    }

    /// <summary>Drops it with its rider, and drives it for a moment.</summary>
    public async Task RunTestDrive()
    {
        VehiclePose pose = _vehicle.SaveStickPose(Figure);
        _vehicle.Object.Active = false;
        var trial = _info.Template.Asset!.Create<Vehicle>(_root);
        trial.Object.LocalPosition = new(0, DropHeight);
        FigureSandbox.StartRagdoll(Figure);
        trial.MountStick(Figure, pose);
        (trial as CarVehicle)?.SetGas(true);
        await After.Seconds(RideTime);
        if (trial.Exists())   // else the desk shows something else by now
            SetUpRider(pose);
    }

    protected override CameraState Open()
    {
        Open(Vehicles[0], 0);
        return new() { center = _root.Position + new Vector2(0, 1.4f), size = ViewSize };
    }

    protected override void UpdateEditor()
    {
        const string keys = "drag hands, feet, hip, neck or head\nLeft, Right  turn him head over heels\nT  tie or free the limb under the mouse\n"
            + "Space  drop it and drive\nEnter  save\nPageUp, PageDown  another vehicle\nP  another pose\nG  back to the garage";
        Korvo.Console.LogGUI($"{PoseName}\n{keys}");
        _puppet.Drag(SandboxMouse.WorldPosition);
        int turn = (Input.Held(Key.Left) ? 1 : 0) - (Input.Held(Key.Right) ? 1 : 0);
        if (turn != 0)
            SetRotation(_rotation + turn * TurnSpeed * Clock.RealDelta);
        int vehicle = Array.IndexOf(Vehicles, _info);
        if (Input.Pressed(Key.T) && _puppet.FindHandle(SandboxMouse.WorldPosition) is { } limb)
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

    protected override void SetOpen(bool open)
    {
        GameplayUI.inst?.Object.Active = !open;   // its buttons have the same keys
        base.SetOpen(open);
    }

    void SetUpRider(VehiclePose? pose)
    {
        TestArena trial = ResetArena();
        _root = trial.Add(new SceneObject("desk", at: new(0, 0.05f)));
        SPlayer.instance = trial.AddPlayer(FigureSandbox.HipHeight).Get<SPlayer>()!;
        SPlayer.instance.gadgets.DrawGadget(null);
        Figure.animationController.EnableAnimator(false);
        Figure.ikController.ActivateIK(false, SOrientation.none);
        _vehicle = _info.Template.Asset!.Create<Vehicle>(_root);
        _parts.Clear();
        _vehicle.GetAllInChildren(_parts);
        _parts.ForEach(static part => part.Kinematic = true);
        _puppet = new(Figure, Show, MaxLean, "rarm2", "larm2", "rleg2", "lleg2");
        _rotation = pose?.RootRotation ?? 0;
        if (pose != null)
            _vehicle.LoadStickPose(Figure, pose);
        _puppet.SetPose(pose == null ? new() { Angles = [180, 0, 0, 0, 0, 0, 0, 0, 0, 0, -90, 0, 0, -90] } : Figure.activeAnimation.GetCurrentPose(), pose?.RootPosition ?? new(0, 1));
    }

    void Show(StickPose pose, Vector2 hip)
    {
        SceneObject skeleton = Figure.animationController.Object;
        (skeleton.Position, skeleton.Angle) = (_vehicle.MainRb.Object.ToWorld(hip), _vehicle.MainRb.Object.Angle + _rotation);
        Figure.animationController.animationCallbacks.pose!.ApplyPose(pose.Angles, default);
    }

    /// <summary>A wheel would turn him with it.</summary>
    SceneObject NearestPart(Vector2 point) => _parts.Where(static part => part.Get<Wheel>() == null).MinBy(part => Vector2.Distance(part.Get<Collider>()?.Nearest(point) ?? part.Object.Position, point))!.Object;

    static VehiclePose? FindPose(string pose) => Assets.Has<VehiclePose>("Vehicles/Poses/" + pose) ? Assets.Get<VehiclePose>("Vehicles/Poses/" + pose) : null;

    static JObject ToJson(VehiclePose.LimbInfo limb)
    {
        var json = new JObject { ["LimbName"] = limb.LimbName, ["LocalRotation"] = Math.Round(limb.LocalRotation, 1) };
        if (limb.JointsData.Count > 0)
            json["JointsData"] = new JArray(limb.JointsData.Select(ToJson));
        return json;
    }

    static JObject ToJson(VehicleJointData tie) => new()
    {
        ["ConnectedBodyPath"] = tie.ConnectedBodyPath,
        ["JointData"] = new JObject
        {
            [nameof(JointModel.JointType)] = tie.JointData.JointType.ToString(),
            [nameof(JointModel.Anchor)] = new JObject { ["x"] = Math.Round(tie.JointData.Anchor.X, 3), ["y"] = Math.Round(tie.JointData.Anchor.Y, 3) },
            [nameof(JointModel.AutoConnectedAnchor)] = tie.JointData.AutoConnectedAnchor,
            [nameof(JointModel.BreakForce)] = tie.JointData.BreakForce,
        },
    };

    [Template("DevTools/Vehicles/RidingDesk")]
    static SceneObject Build() => new("riding desk") { new RidingDesk() };
}
