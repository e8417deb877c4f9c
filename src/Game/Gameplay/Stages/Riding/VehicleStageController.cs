using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Hud;
using Mirevale.Hud.Stages.Riding;

namespace Mirevale.Gameplay.Stages.Riding;

/// <summary>Puts the player on a vehicle. Before setting off, the player can change pose or choose another vehicle in the shop.</summary>
public class VehicleStageController : StageController<VehicleStageController, StageScreen_Vehicle>, IValidatable
{
    const float SettleTime = 0.05f;   // seconds, real time

    /// <summary>Whether the player can choose the vehicle.</summary>
    public bool AnyVehicle;

    /// <summary>The vehicle to ride if <see cref="AnyVehicle"/> is off. Must contain exactly one vehicle.</summary>
    public List<VehicleInfo> AllowedVehicles = [];

    /// <summary>A vehicle that's already in the level, to use instead of creating one.</summary>
    public Vehicle? PreSpawnedVehicle;
    public bool StartImmediately;

    public override StageType Type => StageType.Vehicle;

    public Vehicle? Vehicle { get; private set; }

    public override void Init()
    {
        base.Init();
        if (PreSpawnedVehicle == null)
            GenerateVehicle();
    }

    public void SetAllowedVehicles_Any() => AnyVehicle = true;

    public void SetAllowedVehicles(VehicleInfo info) => (AnyVehicle, AllowedVehicles) = (false, [info]);

    /// <summary>Returns the vehicle the level provides or requires. If the player can choose, returns the equipped one, or failing that, one the player owns.</summary>
    public VehicleInfo GetSelectedVehicleInfo() => PreSpawnedVehicle?.Info ?? (AnyVehicle ? Game.DataController.GetEquipedVehicle() : AllowedVehicles.Single());

    /// <summary>Replaces the vehicle with a new one. Any rider gets off first.</summary>
    public void GenerateVehicle()
    {
        if (Vehicle.Exists())
        {
            Vehicle.ClearStick();
            Vehicle.Object.Destroy();
        }
        VehicleInfo info = GetSelectedVehicleInfo();
        Vehicle = info.Template.Asset!.Create<Vehicle>(Object.Parent);
        (Vehicle.Object.Position, Vehicle.Object.Angle) = (Object.Position, Object.Angle);
        Vehicle.Setup(info);
    }

    [SceneCall]
    public void StartVehicleStage()
    {
        if (Stick == null)
            return;
        State.Value = StageState.AfterStart;
        RemoveStick();
    }

    public override void OnShopClosed()
    {
        if (GetSelectedVehicleInfo() != Vehicle!.Info)
            Remount();
    }

    protected override void OnStickAdded()
    {
        Mount();
        base.OnStickAdded();
        if (Screen != null)
        {
            Screen.OnStartEvent += StartVehicleStage;
            Screen.OnSwapPoseEvent += SwapPose;
        }
        if (!StartImmediately && !Vehicle!.StartsImmediately && !IsMidRun())
            return;
        Screen?.StartButton.Object.Parent!.Active = false;   // otherwise, the buttons would flash up
        this.WaitRealtime(StartVehicleStage, SettleTime);
    }

    protected override void OnStickRemoving()
    {
        base.OnStickRemoving();
        Vehicle!.UnlockAxis();
    }

    IEnumerable<string> IValidatable.Validate() =>
        AnyVehicle || PreSpawnedVehicle != null || AllowedVehicles.Count == 1 ? [] : ["AllowedVehicles must contain exactly one vehicle unless AnyVehicle is set."];

    /// <summary>Returns whether play has already begun, in a type of level that returns stuck players. The ride then starts without waiting for the player to choose a pose.</summary>
    static bool IsMidRun() => GameSystem.inst is { IsPlaying: true, LevelTypeInfo.StuckTimeout: > 0 };

    void Mount()
    {
        if (PreSpawnedVehicle.Exists())
            Vehicle = PreSpawnedVehicle;
        else
            GenerateVehicle();
        SController stick = Stick!;
        stick.CopyToVehicle(stick);
        Vehicle!.MountStick(stick, pose: null);
        Vehicle.LockAxis();   // keeps it from rolling down a slope before the start
        if (stick.IsPlayer)
            Vehicle.ActivateScreenControls();
    }

    void SwapPose()
    {
        VehicleInfo info = Vehicle!.Info;
        var saved = Game.DataController.GetVehicleData(info.Type);
        saved.PoseIndex = saved.PoseIndex + 1 < Vehicle.Poses.Count ? saved.PoseIndex + 1 : 0;
        Remount();
        CameraFollow.inst?.ShakeCameraFromPreset(CameraShakePresetType.Light);
    }

    /// <summary>Mounts the vehicle again, then puts the stage's own screen back on top.</summary>
    void Remount()
    {
        if (Screen != null)
            GameplayUI.inst.PopControlScreen(Screen, destroy: false);
        Mount();
        if (Screen != null)
            GameplayUI.inst.PushControlScreen(Screen);
    }
}
