using Mirevale.Equipment.Vehicles;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Equipment.Vehicles;

/// <summary>A level that starts on a motorcycle. Further ahead are a jeep, a cannon, a missile, a machine gun with an enemy to shoot at, and an enemy on a scooter.</summary>
static class RidingLevel
{
    public static SController Player => StageLevel.Player;
    public static int ControlScreenCount => GameplayUI.inst.ControlScreensStack.OfType<VehicleControlScreen>().Count();
    public static MButton UseButton => GameplayUI.inst.RagdollControls.InteractButton;

    public static Play Start() => StageLevel.Start("Test_Riding");

    public static Play StartOnFoot()
    {
        Play play = Start();
        play.SetOffAndGetOff();
        return play;
    }

    public static void SetOffAndGetOff(this Play play)
    {
        play.Hold(Key.Space, 0.05);
        play.Wait(0.15);
        play.Hold(Key.E, 0.05);
        Assert.False(Player.IsMountedOnVehicle);
    }

    public static T Find<T>(string name) where T : Vehicle => Scenes.FindObject(name)!.Get<T>()!;

    /// <summary>Drops the player next to the vehicle, and makes them get on.</summary>
    public static void GetOn(this Play play, Vehicle vehicle)
    {
        StageLevel.DropPlayer(vehicle.MainRb.Object.Position + new Vector2(-1.5f, 1.5f));
        play.Until(() => UseButton.Object.ActiveInScene, within: 0.3);
        play.Wait(0.15);
        if (!vehicle.IsMounted)   // the player may have mounted it already by falling onto its handle
            play.Hold(Key.E, 0.1);
        Assert.Same(vehicle, Player.CurrentVehicle);
    }
}
