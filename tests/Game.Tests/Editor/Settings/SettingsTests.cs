using System.Security.Cryptography;
using System.Text;
using Mirevale.Editor;
using Mirevale.Editor.Properties.Rows;
using Mirevale.Editor.Settings;
using Mirevale.Equipment.Vehicles;
using Mirevale.Maps.ObjectTypes.Stages;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Editor.Settings;

public class SettingsTests
{
    [Fact]
    public void Rules_appear_when_relevant_and_stay_within_their_limits()
    {
        using Play play = Play.Start();
        var rules = new ConfigModel { HasTimeLimit = true };
        int closeCount = 0;
        ScreenManager.inst.Create(new EditObjectScreenData("Rules", rules, () => closeCount++));
        play.Wait(0.5);
        var numberRows = new List<PropertyController_Float>();
        Scenes.All(numberRows);
        (string Typed, float Health, float Time)[] cases = [("0", 1, 1), ("2,5", 2.5f, 2.5f), ("1000", 500, 999), ("-", 500, 999)];
        foreach ((string typed, float health, float time) in cases)
        {
            foreach (PropertyController_Float numberRow in numberRows)
            {
                numberRow.InputField.StartEditing();
                play.Type(typed);
                numberRow.InputField.EndEditing();
            }
            Assert.Equal((health, health, time), (rules.PlayerHealthMod, rules.EnemyHealthMod, rules.TimeLimit));
        }
        var toggleRows = new List<PropertyController_Bool>();
        Scenes.All(toggleRows);
        toggleRows.ForEach(static row => row.Toggle.IsOn = !row.Toggle.IsOn);
        Assert.Equal((true, false), (rules.OnlyAllowedStunts, rules.HasTimeLimit));
        Assert.Equal((true, false), (Scenes.First<PropertyController_Stunts>() != null, numberRows[^1].Object.Active));
        Scenes.First<EditObjectScreen>()!.Hide();
        play.Wait(0.5);
        Assert.Equal(1, closeCount);
    }

    [Fact]
    public void Screenshot_is_only_kept_if_the_player_takes_it()
    {
        using Play play = Play.Start();
        EditedMap.Open(play, """{ "Type": 38, "Pos": "vec2(0,0)" }""");
        MapEditor editor = MapEditor.inst;
        editor.Map.SelectObjects(editor.Map.Objects);
        TakePicture("Button.Cancel");
        TakePicture("");
        Assert.Null(editor.MapController.Screenshots[0].Texture);
        TakePicture("MapEditor.TakePicture");
        Assert.Equal((640, 360), (editor.MapController.Screenshots[0].Texture!.Width, editor.MapController.Screenshots[0].Texture!.Height));
        Assert.True(editor.UI.MainGroup.Active && editor.HasSelectedObjects);

        void TakePicture(string button)
        {
            if (Scenes.First<MapEditorSettingsMenu>() is not { IsShown: true })
                ScreenManager.inst.Create(new MapEditorSettingsMenuData(editor));
            play.Wait(0.5);
            play.Tap(nameof(MapEditorScreenshotDrawer));
            play.Wait(0.5);
            Vector2 initialPosition = editor.Camera.Position;
            play.Drag(new(640, 300), new(440, 300), 0.3);
            Assert.True(editor.Camera.Position.X > initialPosition.X);
            if (button == "")
                play.Hold(Key.Escape, 0.1);
            else
                play.Tap(button);
            play.Wait(1);
        }
    }

    [Fact]
    public void Screenshots_show_the_vehicle_instead_of_its_preview()
    {
        using Play play = Play.Start();
        EditedMap.Open(play, """{ "Type": 29 }""");
        foreach (bool isOn in new[] { true, false })
        {
            MapEditor.inst.EnableScreenshotMode(isOn);
            play.Wait(0.1);
            Assert.Equal((isOn, !isOn), (Scenes.First<Vehicle>() != null, Scenes.First<MO_VehicleStage>()!.Preview.Object.ActiveInScene));
        }
    }

    [Fact]
    public void Screenshot_frame_still_fits_after_the_window_is_rotated()
    {
        using Play play = Play.Start();
        EditedMap.Open(play, """{ "Type": 38, "Pos": "vec2(0,0)" }""");
        MapEditorScreenshotUI ui = MapEditor.inst.UI.ScreenshotUI;
        ui.Enable(new(new(640, 360), static _ => { }));
        ((BareHost)Loop.Host).Size = new(720, 1280);
        play.Wait(0.1);
        Assert.InRange(ui.Frame.Size.X, 100, ui.Object.Get<UiRect>()!.Size.X);
    }

    /// <summary>The test can't reach YouTube, but the titles of two videos are cached.</summary>
    [Fact]
    public void Video_is_accepted_if_its_title_mentions_the_game()
    {
        const string good = "https://youtu.be/aaaaaaaaaaa", other = "https://youtu.be/bbbbbbbbbbb", unknown = "https://youtu.be/ccccccccccc";
        using Play play = Play.Start();
        play.AllowError("Failed to");
        Web.SocketPaths["www.youtube.com"] = Web.SocketPaths["img.youtube.com"] = Task.FromResult<string?>(null);
        CacheTitle('a', "How I fell in MIREVALE");
        CacheTitle('b', "My cat");
        EditedMap.Open(play, """{ "Type": 38, "Pos": "vec2(0,0)" }""");
        MetaModel map = MapEditor.inst.MapController.Model.Meta;
        (map.IsImported, map.ImportDate) = (true, map.LastEditDate);   // as if a friend had sent the map
        ScreenManager.inst.Create(new MapEditorSettingsMenuData(MapEditor.inst));
        play.Wait(0.5);
        (string Link, string ExpectedMessage, string? ExpectedLink)[] cases =
        [
            ("a cat", "That isn't a link", null), (unknown, "YouTube isn't responding", null), (good, "", good), (other, "This one is called “My cat”.", good), ("", "", good),
        ];
        foreach ((string link, string expectedMessage, string? expectedLink) in cases)
        {
            MapEditorSettingsMenu menu = Scenes.First<MapEditorSettingsMenu>()!;
            menu.VideoLinkInput.StartEditing();
            menu.VideoLinkInput.Text = link;
            menu.VideoLinkInput.EndEditing();
            play.Wait(1);
            Assert.Contains(expectedMessage, Scenes.First<MessageScreen>()?.MessageText.Text ?? "");
            Assert.Equal((expectedLink, expectedLink, expectedLink == null), (map.YouTubeUrl, GetSavedLink(), MapEditor.inst.MapController.Model.IsUnmodifiedImport));
            Scenes.First<MessageScreen>()?.Hide();
            play.Wait(0.5);
        }
        Scenes.First<MapEditorSettingsMenu>()!.RemoveVideoButton.Click();
        Assert.Equal(("", ""), (map.YouTubeUrl, GetSavedLink()));

        string? GetSavedLink() => play.WaitForResult(MapEditor.inst.MapController.LoadSavedCopy()).Model.Meta.YouTubeUrl;

        static void CacheTitle(char video, string title)
        {
            string name = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(YouTubeHelper.MetaUrl(new(video, 11)))));
            Directory.CreateDirectory(Path.Combine(Files.Data, "Cache"));
            File.WriteAllText(Path.Combine(Files.Data, "Cache", name + ".txt"), $$"""{ "title": "{{title}}" }""");
        }
    }
}
