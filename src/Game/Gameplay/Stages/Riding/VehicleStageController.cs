using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Shakes;
using Mirevale.Hud;
using Mirevale.Hud.Stages.Riding;

namespace Mirevale.Gameplay.Stages.Riding;

/// <summary>Seats the player on a vehicle. Until he starts he can change his pose, or the vehicle in the shop.</summary>
public class VehicleStageController : StageController<VehicleStageController, StageScreen_Vehicle>, IValidatable
{
    /// <summary>In real seconds.</summary>
    const float SettleTime = 0.05f;

    /// <summary>The player's own choice counts.</summary>
    public bool AnyVehicle;

    /// <summary>Otherwise exactly one.</summary>
    public List<VehicleInfo> AllowedVehicles = [];

    /// <summary>One that stands in the level, in place of a new one.</summary>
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

    /// <summary>What he has equipped, else the first that he owns, else the motorcycle; unless the level has one ready.</summary>
    public VehicleInfo GetSelectedVehicleInfo() => PreSpawnedVehicle?.Info ?? (AnyVehicle ? Game.DataController.GetEquipedVehicle() : AllowedVehicles.Single());

    /// <summary>In place of the last one, whose rider is free.</summary>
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
        if (StartImmediately || Vehicle!.StartsAtOnce || IsMidRun())
            this.WaitRealtime(StartVehicleStage, SettleTime);
    }

    protected override void OnStickRemoving()
    {
        base.OnStickRemoving();
        Vehicle!.UnlockAxis();
    }

    IEnumerable<string> IValidatable.Validate() =>
        AnyVehicle || PreSpawnedVehicle != null || AllowedVehicles.Count == 1 ? [] : ["AllowedVehicles must name exactly one, unless AnyVehicle is set."];

    /// <summary>He was brought back, and has no time to choose a pose.</summary>
    static bool IsMidRun() => GameSystem.inst is { IsPlaying: true, LevelTypeInfo.Patience: > 0 };

    void Mount()
    {
        if (PreSpawnedVehicle.Exists())
            Vehicle = PreSpawnedVehicle;
        else
            GenerateVehicle();
        SController stick = Stick!;
        stick.CopyToVehicle(stick);
        Vehicle!.MountStick(stick, pose: null);
        Vehicle.LockAxis();   // or it would roll down a slope before he starts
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

    /// <summary>Nothing has started: the stage's own screen goes back on top.</summary>
    void Remount()
    {
        if (Screen != null)
            GameplayUI.inst.PopControlScreen(Screen, destroy: false);
        Mount();
        if (Screen != null)
            GameplayUI.inst.PushControlScreen(Screen);
    }
}
