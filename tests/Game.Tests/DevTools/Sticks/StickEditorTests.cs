using Mirevale.DevTools.Sticks;
using Mirevale.Effects.Styles;
using Mirevale.Stick.Built;

namespace Mirevale.Tests.DevTools.Sticks;

public class StickEditorTests
{
    [Fact]
    public void The_chosen_figure_runs_to_the_end_and_back()
    {
        using Play play = Play.Start(new StartOptions { Scene = "StickEditor", DeveloperMode = true });
        play.Until(() => Game.gameMode is GM_StickEditor { IsRunning: true });
        var editor = (GM_StickEditor)Game.gameMode!;
        StickController first = editor.Stick!;
        play.Wait(0.2);
        play.Tap("descriptions/Stilts");
        Assert.False(first.Exists());
        Assert.Equal([false, false, true], editor.UI.Descriptions.Buttons.Select(button => button.CanvasGroup.Alpha == 1));

        SceneObject hip = editor.Companion.Runner!;
        play.Until(() => hip.Position.X > 16, within: 10);
        play.Until(() => hip.Position.X < 0, within: 10);
        Assert.True(editor.UI.Mirror.On);
    }

    /// <summary>With the left button, as far as the room goes; a tap leads back.</summary>
    [Fact]
    public void One_can_look_around_in_the_room()
    {
        using Play play = Play.Start(new StartOptions { Scene = "StickEditor", DeveloperMode = true });
        play.Until(() => Game.gameMode is GM_StickEditor { IsRunning: true });
        Camera camera = ((GM_StickEditor)Game.gameMode!).Camera;
        Vector2 begin = camera.Object.LocalPosition, from = new(300, 300);
        foreach ((Vector2 pull, float expected) in new[] { (new Vector2(0, -100), begin.Y + 100 * 2 * camera.Size / App.Size.Y), (new Vector2(0, 5000), camera.Size - 4) })
        {
            play.Finger(0, TouchPhase.Began, from);
            play.Finger(0, TouchPhase.Moved, from + pull);
            play.Wait(0.5);
            play.Finger(0, TouchPhase.Ended, from + pull);
            Assert.Equal(expected, camera.Object.Position.Y, 0.01f);
        }
        play.Finger(0, TouchPhase.Moved, from);
        play.Wheel(-30);
        play.Wait(1);
        Assert.Equal(9, camera.Size, 0.01f);
        play.Wheel(1);
        play.Wait(1);
        Assert.Equal(7.5f, camera.Size, 0.01f);

        play.Tap(from);
        Assert.Equal(begin.X, camera.Object.LocalPosition.X, 0.01f);
    }

    [Fact]
    public void A_style_colours_also_what_is_hidden()
    {
        using Play play = Play.Start(new StartOptions { Scene = "StickEditor", DeveloperMode = true });
        play.Until(() => Game.gameMode is GM_StickEditor { IsRunning: true });
        var wall = Scenes.First<Stylized>()!;
        wall.Object.Active = false;
        Color day = wall.Renderer.Color;
        StyleManager.Instance.Style = Assets.Get<SO_Style>("Styles/Night")!;
        StyleManager.Instance.SetGlobalStyle();
        Assert.NotEqual(day, wall.Renderer.Color);
    }

    [Fact]
    public void A_changed_description_is_read_anew()
    {
        using var content = new ContentFolder { ["Leg"] = """{ "Limbs": [{ "Id": "'leg'", "Mass": 2.0 }] }""" };
        var file = new DescriptionFile("Leg");
        Assert.True(file.Refresh());
        Assert.False(file.Refresh());
        Assert.Equal(2, file.Description!.Limbs[0].Mass);
        content["Leg"] = """{ "Limbs": [{ "Id": "'leg'", "Mass": "'much'" }] }""";
        File.SetLastWriteTimeUtc(Path.Combine(Assets.Root, "Leg.json"), File.GetLastWriteTimeUtc(Path.Combine(Assets.Root, "Leg.json")).AddSeconds(1));
        Assert.True(file.Refresh());
        Assert.Equal("Leg: Limb 'leg': 'Mass' is String, no number.", file.Error);
    }
}
