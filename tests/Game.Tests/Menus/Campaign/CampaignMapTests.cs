using Mirevale.Gameplay;
using Mirevale.Menus.Campaign.View;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Campaign.Nodes;
using Mirevale.Ui.Widgets.Buttons;

namespace Mirevale.Tests.Menus.Campaign;

public class CampaignMapTests
{
    static CampaignView View => Scenes.First<CampaignView>()!;
    static CampaignMapCamera Camera => View.Camera;
    static string CurrentNode => CampaignManager.inst.GetCampaignData("Jungle").CurrentRun!.CurrentNode?.Id ?? "";

    /// <summary>Finger 0 is the mouse. Dragging a sign doesn't start its level, and dragging a button doesn't move the map.</summary>
    [Theory]
    [InlineData(1280, 720, 0)]
    [InlineData(1280, 720, 1)]
    [InlineData(2560, 1080, 0)]
    [InlineData(2560, 1080, 1)]
    [InlineData(720, 1280, 0)]
    [InlineData(720, 1280, 1)]
    public void Players_can_drag_the_map_and_press_its_signs(int width, int height, int finger)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, Size = new(width, height) });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Wait(1);
        play.Tap("Got it", finger);
        play.Wait(1);

        Assert.True(MeasureScroll(play, () => Drag(GetSignPosition("Crash"), -width / 3)) > 1);
        Assert.True(MeasureScroll(play, () => play.Wheel(-2)) > 1);
        Assert.True(MeasureScroll(play, () => play.Hold(Key.Right, 0.5)) > 1);
        Assert.True(MeasureScroll(play, () => Drag(App.Size / 2, width / 2)) < -1);
        Assert.True(MeasureScroll(play, () => Drag(GetPosition(View.UI.PlayButton), -width / 3, height / 3)) == 0);
        play.Hold(Key.Left, 2);
        play.Wait(1);
        Assert.Equal(("Crash", true), (CurrentNode, CampaignManager.inst.MapIsShown));

        play.Tap(GetSignPosition("Crash"), finger);
        play.Until(static () => Game.CurrentSceneName == "Campaign_Jungle_Crash" && Game.gameMode is { IsRunning: true }, within: 30);

        // Input carried over from the level must neither scroll the map nor choose a route.
        GameSystem.ForceWin();
        play.Press(Key.Right);
        play.Until(static () => CampaignManager.inst.MapIsShown);
        for (int i = 0; i < 6; i++)
        {
            play.Hold(Key.Up, 0.1);
            if (new Box(default, App.Size).Contains(GetSignPosition("River")))
                play.Tap(GetSignPosition("River"), finger);
            play.Wait(0.4);
        }
        play.Release(Key.Right);
        Assert.Equal("", CurrentNode);
        play.Wait(2);
        foreach (Vector2 seen in new[] { GetSignPosition("Treetops"), GetSignPosition("River"), Camera.Camera.ToScreen(Scenes.First<CampaignTraveller>()!.Object.Position) })
            Assert.True(new Box(default, App.Size).Expanded(-width / 20).Contains(seen), $"{seen}");
        var ragdoll = new List<SpriteVisual>();
        Scenes.First<CampaignTraveller>()!.Figure.physicsController.GetAllInChildren(ragdoll);
        Assert.DoesNotContain(ragdoll, static limb => limb.Enabled);
        play.Tap(GetPosition(View.UI.RouteCards[1].Button), finger);
        play.Wait(1);
        Assert.Equal(("River", true), (CurrentNode, CampaignManager.inst.MapIsShown));
        play.Tap(GetPosition(View.UI.PlayButton), finger);
        play.Until(static () => Game.CurrentSceneName == "Campaign_Jungle_River", within: 30);

        void Drag(Vector2 from, float x, float y = 0) => play.Drag(from, from + new Vector2(x, y), 0.3, finger);
    }

    /// <summary>After a win, Space continues to the next level.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Arrow_keys_and_Space_start_any_level_once_the_campaign_is_won(int width, int height)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, Size = new(width, height) });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Wait(1);
        play.Tap("Got it");
        play.Wait(1);
        CampaignData campaign = CampaignManager.inst.GetCampaignData("Jungle");
        campaign.CurrentRun!.CurrentNode!.State.Value = CampaignNodeState.Completed;
        campaign.Completed = true;
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        foreach (Key key in new[] { Key.Up, Key.Down, Key.Right, Key.Up, Key.Down, Key.Right, Key.Right, Key.Right, Key.Left })
            play.Hold(key, 0.1);
        play.Wait(2);
        Assert.True(new Box(default, App.Size).Contains(GetSignPosition("Road")));
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.CurrentSceneName == "Campaign_Jungle_Road" && Game.gameMode is { IsRunning: true }, within: 30);
        GameSystem.ForceWin();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.CurrentSceneName == "Campaign_Jungle_Boss", within: 30);
    }

    /// <summary>Space jumps and shoots in levels, but on the map it starts the next attempt.</summary>
    [Fact]
    public void Mashing_keys_after_a_loss_doesnt_restart_the_level_immediately()
    {
        using Play play = Play.Start(new StartOptions { Scene = "Campaign_Jungle_Crash", DeveloperMode = true });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        GameSystem.ForceLose();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        for (int i = 0; i < 8; i++)
        {
            play.Hold(Key.Space, 0.1);
            play.Wait(0.1);
        }
        Assert.True(CampaignManager.inst.MapIsShown);
        play.Wait(0.5);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => !CampaignManager.inst.MapIsShown);
    }

    [Fact]
    public void Next_step_stays_visible_when_the_window_is_rotated()
    {
        using Play play = Play.Start();
        play.Until(static () => Game.gameMode is { IsRunning: true });
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Wait(2);
        ((BareHost)Loop.Host).Size = new(720, 1280);
        play.Wait(2);
        Assert.True(new Box(default, App.Size).Contains(GetSignPosition("Crash")), $"{GetSignPosition("Crash")}");
    }

    [Fact]
    public void Resizing_the_window_never_shows_anything_beyond_the_map()
    {
        using Play play = Play.Start();
        play.Until(static () => Game.gameMode is { IsRunning: true });
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Wait(2);
        for (int width = 1280; width <= 1720; width += 40)
        {
            ((BareHost)Loop.Host).Size = new(width, 720);
            play.Frames(3);
            AssertMapFillsView();
        }
        CampaignManager.inst.HideMapView();
        ((BareHost)Loop.Host).Size = new(2000, 720);
        play.Frames(3);
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Frames(3);
        AssertMapFillsView();
    }

    static Vector2 GetSignPosition(string node) => Camera.Camera.ToScreen(View.Find(node)!.SignPosition);

    static Vector2 GetPosition(MButton button) => button.GetInParents<Canvas>()!.ToPixel(button.Root.Object.ToWorld(button.Root.Rect.Center));

    /// <summary>Runs the action and returns how far the map has scrolled by the time it stops, in metres. Checks that nothing beyond its edges is visible.</summary>
    static float MeasureScroll(Play play, Action action)
    {
        float start = Camera.Object.Position.X;
        action();
        play.Wait(2);
        AssertMapFillsView();
        return Camera.Object.Position.X - start;
    }

    static void AssertMapFillsView()
    {
        Box map = Scenes.First<CampaignMap>()!.WorldBounds.Expanded(0.05f), seen = Camera.Camera.View;
        Assert.True(map.Contains(seen.Low) && map.Contains(seen.High), $"{seen} in {map}");
    }
}
