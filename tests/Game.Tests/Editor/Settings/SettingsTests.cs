using System.Security.Cryptography;
using System.Text;
using Mirevale.Editor;
using Mirevale.Editor.Properties.Rows;
using Mirevale.Editor.Settings;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Editor.Settings;

public class SettingsTests
{
    [Fact]
    public void Rules_are_shown_where_they_matter_and_keep_to_their_ranges()
    {
        using Play play = Play.Start();
        var rules = new ConfigModel { HasTimeLimit = true };
        int closed = 0;
        ScreenManager.inst.Create(new EditObjectScreenData("Rules", rules, () => closed++));
        play.Wait(0.5);
        var numbers = new List<PropertyController_Float>();
        Scenes.All(numbers);
        (string Typed, float Health, float Time)[] cases = [("0", 1, 1), ("2,5", 2.5f, 2.5f), ("1000", 500, 999), ("-", 500, 999)];
        foreach ((string typed, float health, float time) in cases)
        {
            foreach (PropertyController_Float number in numbers)
            {
                number.InputField.Edit();
                play.Type(typed);
                number.InputField.End();
            }
            Assert.Equal((health, health, time), (rules.PlayerHealthMod, rules.EnemyHealthMod, rules.TimeLimit));
        }
        var switches = new List<PropertyController_Bool>();
        Scenes.All(switches);
        switches.ForEach(static one => one.Toggle.On = !one.Toggle.On);
        Assert.Equal((true, false), (rules.OnlyAllowedStunts, rules.HasTimeLimit));
        Assert.Equal((true, false), (Scenes.First<PropertyController_Stunts>() != null, numbers[^1].Object.Active));
        Scenes.First<EditObjectScreen>()!.Hide();
        play.Wait(0.5);
        Assert.Equal(1, closed);
    }

    [Fact]
    public void A_picture_is_kept_if_the_player_takes_it()
    {
        using Play play = Play.Start();
        EditedMap.Open(play, """{ "Type": 38, "Pos": "vec2(0,0)" }""");
        MapEditor editor = MapEditor.inst;
        editor.Map.SelectObjects(editor.Map.Objects);
        Take("Button.Cancel");
        Take("");
        Assert.Null(editor.MapController.Screenshots[0].Texture);
        Take("MapEditor.TakePicture");
        Assert.Equal((640, 360), (editor.MapController.Screenshots[0].Texture!.Width, editor.MapController.Screenshots[0].Texture!.Height));
        Assert.True(editor.UI.MainGroup.Active && editor.HasSelectedObjects);

        void Take(string answer)
        {
            if (Scenes.First<MapEditorSettingsMenu>() is not { IsShown: true })
                ScreenManager.inst.Create(new MapEditorSettingsMenuData(editor));
            play.Wait(0.5);
            play.Tap(nameof(MapEditorScreenshotDrawer));
            play.Wait(0.5);
            Vector2 place = editor.Camera.Position;
            play.Drag(new(640, 300), new(440, 300), 0.3);
            Assert.True(editor.Camera.Position.X > place.X);
            if (answer == "")
                play.Hold(Key.Escape, 0.1);
            else
                play.Tap(answer);
            play.Wait(1);
        }
    }

    [Fact]
    public void The_frame_of_a_picture_fits_a_window_that_is_turned_meanwhile()
    {
        using Play play = Play.Start();
        EditedMap.Open(play, """{ "Type": 38, "Pos": "vec2(0,0)" }""");
        MapEditorScreenshotUI ui = MapEditor.inst.UI.ScreenshotUI;
        ui.Enable(new(new(640, 360), static _ => { }));
        ((BareHost)Loop.Host).Size = new(720, 1280);
        play.Wait(0.1);
        Assert.InRange(ui.Frame.Size.X, 100, ui.Object.Get<UiRect>()!.Size.X);
    }

    /// <summary>Here YouTube doesn't answer, but what it once said about a video is remembered.</summary>
    [Fact]
    public void A_video_belongs_to_the_map_if_its_title_names_the_game()
    {
        const string good = "https://youtu.be/aaaaaaaaaaa", other = "https://youtu.be/bbbbbbbbbbb", unknown = "https://youtu.be/ccccccccccc";
        using Play play = Play.Start();
        play.AllowError("Failed to");
        Web.SocketPaths["www.youtube.com"] = Web.SocketPaths["img.youtube.com"] = Task.FromResult<string?>(null);
        Remember('a', "How I fell in MIREVALE");
        Remember('b', "My cat");
        EditedMap.Open(play, """{ "Type": 38, "Pos": "vec2(0,0)" }""");
        MetaModel map = MapEditor.inst.MapController.Model.Meta;
        (map.IsImported, map.ImportDate) = (true, map.LastEditDate);   // a friend's
        ScreenManager.inst.Create(new MapEditorSettingsMenuData(MapEditor.inst));
        play.Wait(0.5);
        (string Link, string Says, string? Kept)[] cases =
        [
            ("a cat", "That leads to no video", null), (unknown, "YouTube doesn't answer", null), (good, "", good), (other, "This one is called: My cat", good), ("", "", good),
        ];
        foreach ((string link, string says, string? kept) in cases)
        {
            MapEditorSettingsMenu menu = Scenes.First<MapEditorSettingsMenu>()!;
            menu.LinkInput.Edit();
            menu.LinkInput.Text = link;
            menu.LinkInput.End();
            play.Wait(1);
            Assert.Contains(says, Scenes.First<MessageScreen>()?.MessageText.Text ?? "");
            Assert.Equal((kept, kept, kept == null), (map.YouTubeUrl, Saved(), MapEditor.inst.MapController.Model.IsUnmodifiedImport));
            Scenes.First<MessageScreen>()?.Hide();
            play.Wait(0.5);
        }
        Scenes.First<MapEditorSettingsMenu>()!.RemoveVideoButton.Click();
        Assert.Equal(("", ""), (map.YouTubeUrl, Saved()));

        string? Saved() => play.Result(MapEditor.inst.MapController.LoadSavedCopy()).Model.Meta.YouTubeUrl;

        static void Remember(char video, string title)
        {
            string name = Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(YouTubeHelper.MetaUrl(new(video, 11)))));
            Directory.CreateDirectory(Path.Combine(Files.Data, "Cache"));
            File.WriteAllText(Path.Combine(Files.Data, "Cache", name + ".txt"), $$"""{ "title": "{{title}}" }""");
        }
    }
}
