using Mirevale.Data.Records;
using Mirevale.Menus.Main;
using Mirevale.Menus.Settings;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.Settings;

public class SettingsTests
{
    static string GuestName => MainMenuCanvas.inst!.AccountPanelController.Container.PlayerNameController.Container.NameText.Text;

    [Fact]
    public void Changes_apply_immediately_and_are_saved()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = Play.Start(options))
        {
            play.Until(() => Game.gameMode is { IsRunning: true });
            play.Wait(0.2);
            play.Tap("Settings");
            play.Wait(0.5);
            var screen = Scenes.First<SettingsScreen>()!;
            foreach (Toggle toggle in new[] { screen.MusicToggle, screen.BloodToggle, screen.CameraShakeToggle, screen.PostProcessToggle, screen.StiffnessToggle })
                foreach (int _ in new[] { 1, 2 })   // some players double-click everything
                    play.Tap(toggle.Object.Position);
            screen.VolumeSlider.Value = 0.3f;
            Assert.Equal((-80, -10.46f), (AudioOut.GetVolume("MusicVolume"), MathF.Round(AudioOut.GetVolume("MasterVolume"), 2)));

            play.Tap("English");
            play.Wait(0.5);
            play.Tap("Deutsch");
            play.Tap("OK");
            play.Wait(0.5);
            Assert.Equal("Deutsch", screen.LanguageButton.Text!.Text);
            Assert.Contains("Lautstärke", GetTexts(screen));
            play.Hold(Key.Escape, 0.1);
            play.Wait(0.5);
            Assert.Equal("Level", MainMenuCanvas.inst!.PlayModeButton.TitleText.Text);
            Assert.Contains("Spieler", GuestName);
            Game.Data.Player.LatestModel!.Username = "Player";   // as in saves from older versions
            Game.DataManager.Save();
        }
        using Play next = Play.Start(options);
        next.Until(() => Game.gameMode is { IsRunning: true });
        Assert.Equal("Einstellungen werden geladen …", LoadingScreen.Inst.ProgressbarText!.Text);
        SettingsData saved = Game.Data.Settings;
        Assert.Equal((false, false, false, 0.3f, "de"), (saved.EnableMusic, saved.EnableBlood, saved.EnableCameraShake, saved.Volume, saved.Language));
        Assert.True(saved.EnablePostProcess && saved.EnableStiffnessController);
        Assert.Equal("de", Game.Localization.GetLanguage());
        Assert.Contains("Spieler", GuestName);
    }

    [Fact]
    public void Unknown_saved_language_falls_back_to_English()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = Play.Start(options))
            Game.Data.Settings.Language = "tlh";
        using Play next = Play.Start(options);
        next.Wait(1);
        next.Tap("Settings");
        next.Wait(0.5);
        Assert.Superset(new HashSet<string> { "English", "Volume" }, GetTexts(Scenes.First<SettingsScreen>()!).ToHashSet());
    }

    static IEnumerable<string> GetTexts(Component screen)
    {
        var labels = new List<Label>();
        screen.GetAllInChildren(labels);
        return labels.Select(label => label.Text);
    }
}
