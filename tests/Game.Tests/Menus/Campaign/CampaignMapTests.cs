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
    static string Current => CampaignManager.inst.GetCampaignData("Jungle").CurrentRun!.CurrentNode?.Id ?? "";

    /// <summary>With the mouse, which is finger 0, or with a real one. Whoever pulls at a sign doesn't play it, and whoever presses a button doesn't pull the map.</summary>
    [Theory]
    [InlineData(1280, 720, 0)]
    [InlineData(1280, 720, 1)]
    [InlineData(2560, 1080, 0)]
    [InlineData(2560, 1080, 1)]
    [InlineData(720, 1280, 0)]
    [InlineData(720, 1280, 1)]
    public void The_map_can_be_pulled_and_its_signs_pressed(int width, int height, int finger)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, Size = new(width, height) });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Wait(1);
        play.Tap("Got it", finger);
        play.Wait(1);

        Assert.True(Moved(play, () => Pull(Sign("Crash"), -width / 3)) > 1);
        Assert.True(Moved(play, () => play.Wheel(-2)) > 1);
        Assert.True(Moved(play, () => play.Hold(Key.Right, 0.5)) > 1);
        Assert.True(Moved(play, () => Pull(App.Size / 2, width / 2)) < -1);
        Assert.True(Moved(play, () => Pull(Place(View.UI.PlayButton), -width / 3, height / 3)) == 0);
        play.Hold(Key.Left, 2);
        play.Wait(1);
        Assert.Equal(("Crash", true), (Current, CampaignManager.inst.MapIsShown));

        play.Tap(Sign("Crash"), finger);
        play.Until(static () => Game.CurrentSceneName == "Campaign_Jungle_Crash" && Game.gameMode is { IsRunning: true }, within: 30);

        // What he still holds and taps from the level neither pulls the map nor chooses his way.
        GameSystem.ForceWin();
        play.Press(Key.Right);
        play.Until(static () => CampaignManager.inst.MapIsShown);
        for (int i = 0; i < 6; i++)
        {
            play.Hold(Key.Up, 0.1);
            if (new Box(default, App.Size).Contains(Sign("River")))
                play.Tap(Sign("River"), finger);
            play.Wait(0.4);
        }
        play.Release(Key.Right);
        Assert.Equal("", Current);
        play.Wait(2);
        foreach (Vector2 seen in new[] { Sign("Treetops"), Sign("River"), Camera.Camera.ToScreen(Scenes.First<CampaignTraveller>()!.Object.Position) })
            Assert.True(new Box(default, App.Size).Expanded(-width / 20).Contains(seen), $"{seen}");
        var ragdoll = new List<SpriteVisual>();
        Scenes.First<CampaignTraveller>()!.Figure.physicsController.GetAllInChildren(ragdoll);
        Assert.DoesNotContain(ragdoll, static limb => limb.Enabled);
        play.Tap(Place(View.UI.RouteCards[1].Button), finger);
        play.Wait(1);
        Assert.Equal(("River", true), (Current, CampaignManager.inst.MapIsShown));
        play.Tap(Place(View.UI.PlayButton), finger);
        play.Until(static () => Game.CurrentSceneName == "Campaign_Jungle_River", within: 30);

        void Pull(Vector2 from, float x, float y = 0) => play.Drag(from, from + new Vector2(x, y), 0.3, finger);
    }

    /// <summary>From a win the same key leads on.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(720, 1280)]
    public void Once_it_is_won_the_arrows_lead_from_level_to_level_and_Space_plays_it(int width, int height)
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
        Assert.True(new Box(default, App.Size).Contains(Sign("Road")));
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.CurrentSceneName == "Campaign_Jungle_Road" && Game.gameMode is { IsRunning: true }, within: 30);
        GameSystem.ForceWin();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Wait(1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => Game.CurrentSceneName == "Campaign_Jungle_Boss", within: 30);
    }

    /// <summary>The key with which he has jumped and fired begins the next try there, as does the mouse in the place of his pedal.</summary>
    [Fact]
    public void Whoever_still_hammers_from_a_lost_level_sees_his_hearts_before_he_tries_again()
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
    public void Whoever_turns_his_window_still_sees_where_he_goes_on()
    {
        using Play play = Play.Start();
        play.Until(static () => Game.gameMode is { IsRunning: true });
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        play.Until(static () => CampaignManager.inst.MapIsShown);
        play.Wait(2);
        ((BareHost)Loop.Host).Size = new(720, 1280);
        play.Wait(2);
        Assert.True(new Box(default, App.Size).Contains(Sign("Crash")), $"{Sign("Crash")}");
    }

    [Fact]
    public void Resizing_the_window_never_shows_what_lies_beyond_the_map()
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

    static Vector2 Sign(string node) => Camera.Camera.ToScreen(View.Find(node)!.SignPosition);

    static Vector2 Place(MButton button) => button.GetInParents<Canvas>()!.ToPixel(button.Root.Object.ToWorld(button.Root.Rect.Center));

    /// <summary>By so many metres, once it has come to rest. Then nothing is seen from beyond its edge.</summary>
    static float Moved(Play play, Action deed)
    {
        float start = Camera.Object.Position.X;
        deed();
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
