using Mirevale.Equipment.Vehicles;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Commands for editing riding poses. Positions are relative to the vehicle.</summary>
static class RidingCommands
{
    static RidingEditor Editor => Scenes.First<RidingEditor>() ?? Scenes.Active.Add(Assets.Get<Template>("DevTools/Vehicles/RidingEditor")!.Create()).Get<RidingEditor>()!;

    [Command("riding.open")]
    static void Open(string vehicle, int poseIndex) => Editor.Open(Assets.Get<VehicleInfo>("Content/VehicleInfos/" + vehicle)!, poseIndex);

    [Command("riding.move")]
    static void Move(string limb, float x, float y) => Editor.MoveLimb(limb, new(x, y));

    [Command("riding.bend")]
    static void BendJoint(string limb, float angle) => Editor.SetJointAngle(limb, angle);

    [Command("riding.rotate")]
    static void Rotate(float angle) => Editor.SetRotation(angle);

    [Command("riding.attach")]
    static void Attach(string limb) => Editor.ToggleJoint(limb);

    [Command("riding.save")]
    static void Save() => Editor.Save();

    [Command("riding.try")]
    static Task RunTestDrive() => Editor.RunTestDrive();
}
