using Mirevale.DevTools.Sticks;
using Mirevale.Effects.Styles;
using Mirevale.Stick.Built;

namespace Mirevale.Tests.DevTools.Sticks;

public class StickEditorTests
{
    [Fact]
    public void Selected_figure_runs_back_and_forth()
    {
        using Play play = Play.Start(new StartOptions { Scene = "StickEditor", DeveloperMode = true });
        play.Until(() => Game.gameMode is GM_StickEditor { IsRunning: true });
        var editor = (GM_StickEditor)Game.gameMode!;
        StickController first = editor.Stick!;
        play.Wait(0.2);
        play.Tap("descriptions/Stilts");
        Assert.False(first.Exists());
        Assert.Equal([false, false, true], editor.UI.Descriptions.Buttons.Select(button => button.CanvasGroup.Alpha == 1));

        SceneObject hip = editor.Follower.Runner!;
        play.Until(() => hip.Position.X > 16, within: 10);
        play.Until(() => hip.Position.X < 0, within: 10);
        Assert.True(editor.UI.Mirror.IsOn);
    }

    /// <summary>Dragging with the left mouse button moves the camera, and a tap resets it.</summary>
    [Fact]
    public void Camera_stays_in_the_room_and_returns_after_a_tap()
    {
        using Play play = Play.Start(new StartOptions { Scene = "StickEditor", DeveloperMode = true });
        play.Until(() => Game.gameMode is GM_StickEditor { IsRunning: true });
        Camera camera = ((GM_StickEditor)Game.gameMode!).Camera;
        Vector2 initialPosition = camera.Object.LocalPosition, dragStart = new(300, 300);
        foreach ((Vector2 drag, float expected) in new[] { (new Vector2(0, -100), initialPosition.Y + 100 * 2 * camera.Size / App.Size.Y), (new Vector2(0, 5000), camera.Size - 4) })
        {
            play.Finger(0, TouchPhase.Began, dragStart);
            play.Finger(0, TouchPhase.Moved, dragStart + drag);
            play.Wait(0.5);
            play.Finger(0, TouchPhase.Ended, dragStart + drag);
            Assert.Equal(expected, camera.Object.Position.Y, 0.01f);
        }
        play.Finger(0, TouchPhase.Moved, dragStart);
        play.Wheel(-30);
        play.Wait(1);
        Assert.Equal(9, camera.Size, 0.01f);
        play.Wheel(1);
        play.Wait(1);
        Assert.Equal(7.5f, camera.Size, 0.01f);

        play.Tap(dragStart);
        Assert.Equal(initialPosition.X, camera.Object.LocalPosition.X, 0.01f);
    }

    [Fact]
    public void Styles_also_apply_to_inactive_objects()
    {
        using Play play = Play.Start(new StartOptions { Scene = "StickEditor", DeveloperMode = true });
        play.Until(() => Game.gameMode is GM_StickEditor { IsRunning: true });
        var wall = Scenes.First<Stylized>()!;
        wall.Object.Active = false;
        Color dayColor = wall.Renderer.Color;
        StyleManager.Instance.Style = Assets.Get<SO_Style>("Styles/Night")!;
        StyleManager.Instance.SetGlobalStyle();
        Assert.NotEqual(dayColor, wall.Renderer.Color);
    }

    [Fact]
    public void Changed_descriptions_are_reloaded()
    {
        using var content = new ContentFolder { ["Leg"] = """{ "Limbs": [{ "Id": "'leg'", "Mass": 2.0 }] }""" };
        var file = new DescriptionFile("Leg");
        Assert.True(file.Refresh());
        Assert.False(file.Refresh());
        Assert.Equal(2, file.Description!.Limbs[0].Mass);
        content["Leg"] = """{ "Limbs": [{ "Id": "'leg'", "Mass": "'much'" }] }""";
        File.SetLastWriteTimeUtc(Path.Combine(Assets.Root, "Leg.json"), File.GetLastWriteTimeUtc(Path.Combine(Assets.Root, "Leg.json")).AddSeconds(1));
        Assert.True(file.Refresh());
        Assert.Equal("Leg: Limb 'leg': 'Mass' is String, not a number.", file.Error);
    }
}
