using Mirevale.Equipment.Vehicles;

namespace Mirevale.DevTools.Vehicles;

/// <summary>The riding desk for scripts. Places are seen from the vehicle.</summary>
static class RidingCommands
{
    static RidingDesk Desk => Scenes.First<RidingDesk>() ?? Scenes.Active.Add(Assets.Get<Template>("DevTools/Vehicles/RidingDesk")!.Create()).Get<RidingDesk>()!;

    [Command("riding.open")]
    static void Open(string vehicle, int pose) => Desk.Open(Assets.Get<VehicleInfo>("Content/VehicleInfos/" + vehicle)!, pose);

    [Command("riding.put")]
    static void Put(string limb, float x, float y) => Desk.MoveLimb(limb, new(x, y));

    [Command("riding.bend")]
    static void Bend(string limb, float angle) => Desk.SetJointAngle(limb, angle);

    [Command("riding.turn")]
    static void Turn(float angle) => Desk.SetRotation(angle);

    [Command("riding.tie")]
    static void Tie(string limb) => Desk.ToggleJoint(limb);

    [Command("riding.save")]
    static void Save() => Desk.Save();

    [Command("riding.try")]
    static Task Try() => Desk.RunTestDrive();
}
