using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay.Roles;

namespace Mirevale.DevTools.Vehicles;

/// <summary>Lets scripts drive as a person does, with two keys.</summary>
static class DriveCommands
{
    /// <summary>Degrees that he lets it rear, and from which on it would fall over backwards.</summary>
    const float MaxPitch = 22, TippingPitch = 40;

    /// <summary>He feels what it will do so many seconds ahead.</summary>
    const float PredictionTime = 0.25f;

    /// <summary>Slower than this for so long he is stuck, and tries it backwards for a while.</summary>
    const float MinSpeed = 1, StuckTimeout = 1, ReverseTime = 1.5f;

    /// <summary>With as much gas as it bears, until it is there, he has lost it, the level has ended, or so many real seconds have passed. In the air he turns it level.</summary>
    [Command("drive.to")]
    static async Task DriveTo(float x, float seconds)
    {
        double end = Clock.RealNow + seconds, lastMoved = Clock.Now;
        while (Clock.RealNow < end && IStickLevel.Current is not { IsPlaying: false } && SPlayer.instance.controller.CurrentVehicle is CarVehicle car && car.MainRb.Object.Position.X < x)
        {
            if (car.MainRb.Velocity.Length() > MinSpeed && Clock.Now < lastMoved + StuckTimeout)
                lastMoved = Clock.Now;
            double stuckTime = Clock.Now - lastMoved - StuckTimeout;
            float lean = Geometry.NormalizeAngle(car.MainRb.Object.Angle) + float.RadiansToDegrees(car.MainRb.Spin) * PredictionTime;
            bool shouldAccelerate = stuckTime < 0 && lean < (car.IsGrounded ? MaxPitch : 0);
            Hold(InputAction.Right, shouldAccelerate);
            Hold(InputAction.Left, !shouldAccelerate && (stuckTime >= 0 || !car.IsGrounded || lean > TippingPitch));
            if (stuckTime > ReverseTime)
                lastMoved = Clock.Now;
            await After.Frame;
        }
        Hold(InputAction.Right, false);
        Hold(InputAction.Left, false);
    }

    static void Hold(InputAction action, bool on) => Input.Queue.Press(InputSystem.KeyOf(action), on);
}
