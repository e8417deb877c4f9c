using Mirevale.Equipment.Vehicles;
using Mirevale.Hud;
using Mirevale.Hud.Vehicles;
using Mirevale.Tests.Gameplay.Stages;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Equipment.Vehicles;

/// <summary>A level that begins on a motorcycle, with one vehicle of each kind standing further on.</summary>
static class Rides
{
    public static SController Player => StagePlay.Player;

    public static int ControlScreens => GameplayUI.inst.ControlScreensStack.OfType<VehicleControlScreen>().Count();

    public static MButton UseButton => GameplayUI.inst.RagdollControls.InteractButton;

    public static Play Begin() => StagePlay.Start("Test_Riding");

    public static Play BeginOnFoot()
    {
        Play play = Begin();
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

    /// <summary>Falls beside it, and gets on.</summary>
    public static void GetOn(this Play play, Vehicle vehicle)
    {
        StagePlay.Drop(vehicle.MainRb.Object.Position + new Vector2(-1.5f, 1.5f));
        play.Until(() => UseButton.Object.ActiveInScene, within: 0.3);
        play.Wait(0.15);
        if (!vehicle.IsMounted)   // a handle that he falls on is as good
            play.Hold(Key.E, 0.1);
        Assert.Same(vehicle, Player.CurrentVehicle);
    }
}
