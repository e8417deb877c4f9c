using System.Globalization;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Cheats;

/// <summary>Test script commands and queries for cheats. Commands operate the controls on the open cheats screen.</summary>
static class CheatCommands
{
    static CheatsScreen Screen => Scenes.First<CheatsScreen>() ?? throw new InvalidOperationException("The cheats screen isn't open.");

    [Probe("cheats.on")]
    static bool On => CheatsController.Current.Enabled;

    [Probe("vehicle.type")]
    static VehicleType CurrentVehicle => SPlayer.instance is { controller.CurrentVehicle: Vehicle vehicle } ? vehicle.Info.Type : VehicleType.None;

    /// <summary>Sets a cheat. Toggles take "True" or "False", text fields a percentage, and the time scale one of its steps.</summary>
    [Command("cheats.set")]
    internal static void Set(string cheat, string value)
    {
        CheatsScreen screen = Screen;
        switch (cheat)
        {
            case nameof(CheatsData.Enabled): if ($"{Game.DataController.GetCheats().Enabled}" != value) screen.EnableCheatsButton.Click(); break;
            case nameof(CheatsData.Gravity): screen.GravityToggle.IsOn = bool.Parse(value); break;
            case nameof(CheatsData.Mutations): screen.MutationsToggle.IsOn = bool.Parse(value); break;
            case nameof(CheatsData.Hitboxes): screen.HitboxesToggle.IsOn = bool.Parse(value); break;
            case nameof(CheatsData.ShowFPS): screen.FpsToggle.IsOn = bool.Parse(value); break;
            case nameof(CheatsData.Fly): screen.FlyToggle.IsOn = bool.Parse(value); break;
            case nameof(CheatsData.SuperWeapons): screen.SuperWeaponsToggle.IsOn = bool.Parse(value); break;
            case nameof(CheatsData.SuperGadgets): screen.SuperGadgetsToggle.IsOn = bool.Parse(value); break;
            case nameof(CheatsData.Knockback): Type(screen.KnockbackInput, value); break;
            case nameof(CheatsData.CameraSize): Type(screen.CameraSizeInput, value); break;
            case nameof(CheatsData.TimeScale): StepTo(float.Parse(value, CultureInfo.InvariantCulture)); break;
            default: throw new ArgumentException($"There is no cheat '{cheat}'.");
        }

        void StepTo(float scale)
        {
            for (float previousScale = -1; Game.DataController.GetCheats().TimeScale is var currentScale && currentScale != scale && currentScale != previousScale; previousScale = currentScale)
                (currentScale < scale ? screen.TimeScaleAdd : screen.TimeScaleSub).Click();
        }
    }

    [Command("cheats.dial")]
    internal static void Dial(string symbols)
    {
        foreach (char symbol in symbols)
            Screen.Phone.Press($"{symbol}");
    }

    static void Type(TextField field, string text)
    {
        field.StartEditing();
        field.Text = text;
        field.EndEditing();
    }
}
