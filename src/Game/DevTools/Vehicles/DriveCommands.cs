using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Commands for driving with two keys, as players do.</summary>
static class DriveCommands
{
    const float MaxPitch = 22,   // degrees by which the vehicle may rear up
        TippingPitch = 40;   // degrees at which the vehicle would tip over backwards
    const float PredictionTime = 0.25f;   // seconds to look ahead

    const float MinSpeed = 1,   // m/s; a slower vehicle is stuck
        StuckTimeout = 1,   // seconds until a stuck vehicle reverses
        ReverseTime = 1.5f;   // seconds of driving backwards

    /// <summary>Drives to an x position without tipping over. Gives up after a number of seconds (real time), when the rider loses the vehicle, or when the level ends.</summary>
    [Command("drive.to")]
    static async Task DriveTo(float x, float seconds)
    {
        double end = Clock.RealNow + seconds, lastMoveTime = Clock.Now;
        while (Clock.RealNow < end && IStickLevel.Current is not { IsPlaying: false } && SPlayer.instance.controller.CurrentVehicle is CarVehicle car && car.MainRb.Object.Position.X < x)
        {
            if (car.MainRb.Velocity.Length() > MinSpeed && Clock.Now < lastMoveTime + StuckTimeout)
                lastMoveTime = Clock.Now;
            double stuckTime = Clock.Now - lastMoveTime - StuckTimeout;
            float lean = Geometry.NormalizeAngle(car.MainRb.Object.Angle) + float.RadiansToDegrees(car.MainRb.Spin) * PredictionTime;
            bool shouldAccelerate = stuckTime < 0 && lean < (car.IsGrounded ? MaxPitch : 0);
            SetKeyHeld(InputAction.Right, shouldAccelerate);
            SetKeyHeld(InputAction.Left, !shouldAccelerate && (stuckTime >= 0 || !car.IsGrounded || lean > TippingPitch));
            if (stuckTime > ReverseTime)
                lastMoveTime = Clock.Now;
            await After.Frame;
        }
        SetKeyHeld(InputAction.Right, false);
        SetKeyHeld(InputAction.Left, false);
    }

    static void SetKeyHeld(InputAction action, bool isHeld) => Input.Queue.SetKey(InputSystem.GetBoundKey(action), isHeld);
}
