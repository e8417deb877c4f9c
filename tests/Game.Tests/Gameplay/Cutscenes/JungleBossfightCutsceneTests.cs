using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cutscenes;
using Mirevale.Menus.Preview;
using Mirevale.Progression.Campaign;
using Mirevale.Stick.Damage;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Gameplay.Cutscenes;

public class JungleBossfightCutsceneTests
{
    public static TheoryData<double> Moments => [.. Enumerable.Range(0, 20).Select(static i => 1 + i * 0.52)];

    [Theory]
    [MemberData(nameof(Moments))]
    public void A_key_ends_it_at_any_moment_and_the_level_is_won(double moment)
    {
        using Play play = GetAway();
        play.Wait(moment);
        play.Hold(Key.Space, 0.1);
        CheckThatHeHasWon(play);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Nothing_stops_him_once_he_has_got_away(bool losesHisJeep)
    {
        using Play play = GetAway();
        play.Frames(3);
        Stop(losesHisJeep);
        play.Until(() => OverlayUI.inst.IsCutscene);
        play.Hold(Key.Space, 0.1);
        CheckThatHeHasWon(play);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0.2)]
    public void Whoever_has_lost_does_not_get_away(bool hisJeep, double before)
    {
        using Play play = Flee();
        Stop(hisJeep);
        play.Wait(before);
        EndRoad();
        play.Wait(0.5);
        Assert.Equal((GameState.Dead, false), (GameSystem.inst.State, IsBlack));
    }

    [Fact]
    public void Left_alone_it_keeps_its_times()
    {
        using Play play = GetAway();
        play.Until(() => IsBlack);
        double start = Clock.RealNow;
        play.Until(() => OverlayUI.inst.IsCutscene);
        Assert.InRange(Clock.RealNow - start, 0.3, 0.7);
        play.Until(() => !OverlayUI.inst.IsCutscene, within: 12);
        Assert.InRange(Clock.RealNow - start, 10.8, 11.2);
        CheckThatHeHasWon(play);
    }

    [Fact]
    public void Whoever_is_torn_away_in_it_has_won()
    {
        using var folder = new PlayerFolder();
        var options = new StartOptions { Data = Files.Data, DeveloperMode = true };
        string save = Path.Combine(Files.Data, "Data", "GameData.json"), kept;
        using (Play play = GetAway(options with { Scene = "Campaign_Jungle_Boss" }))
        {
            play.Until(() => IsBlack);
            Files.Flush();
            kept = File.ReadAllText(save);
        }
        File.WriteAllText(save, kept);
        using Play next = Play.Start(options);
        next.Until(() => Game.gameMode is { IsRunning: true });
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        next.Until(() => CampaignManager.inst.GetCampaignData("Jungle").Completed);
    }

    /// <summary>For him time nearly stands still.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_still_aims_or_is_about_to_sees_it_as_fast_as_others(bool aims)
    {
        using Play play = GetAway(aims: aims);
        play.Wait(0.05);
        play.Hold(Key.F, 0.1);
        play.Until(() => OverlayUI.inst.IsCutscene, within: 2);
        play.Until(() => !OverlayUI.inst.IsCutscene, within: 12);
        CheckThatHeHasWon(play);
    }

    /// <summary>His weapon may be gone already: as the one with the hat has had enough, there is nobody left to aim at.</summary>
    [Fact]
    public void Whoever_still_clicks_as_it_begins_sees_it_until_he_means_to_end_it()
    {
        using Play play = GetAway();
        for (int i = 0; i < 20; i++)
        {
            play.Tap(App.Size / 2);
            play.Wait(0.2);
        }
        Assert.True(OverlayUI.inst.IsCutscene);
        play.Wait(0.5);
        play.Tap(App.Size / 2);
        CheckThatHeHasWon(play);
    }

    /// <summary>Both lie in the level.</summary>
    [Fact]
    public void The_black_behind_the_news_does_not_cover_his_face()
    {
        using Play play = GetAway();
        play.Wait(2.5);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Scenes.First<OutfitStudio>().Exists(), within: 2);
        Visual black = Scenes.First<JungleBossfightCutscene>()!.BlackScreen.Get<MeshVisual>()!;
        Assert.True(black.Bounds.Contains(SController.PlayerFigure!.GetCurrentRootT().Position));
        Assert.False(black.Bounds.Contains(Scenes.First<OutfitStudio>()!.Object.Position));
    }

    static bool IsBlack => OverlayUI.inst.Object.FindChild("Cover/black")!.Active;

    static void Stop(bool hisJeep)
    {
        if (hisJeep)
            ((CarVehicle)SController.PlayerFigure!.CurrentVehicle!).TakeDamage(new BaseDamageArgs { damage = 1000 });
        else
            SController.PlayerFigure!.Die();
    }

    static Play GetAway(StartOptions? options = null, bool aims = false)
    {
        Play play = Flee(options, aims);
        EndRoad();
        return play;
    }

    static Play Flee(StartOptions? options = null, bool aims = false)
    {
        Play play = Play.Start(options ?? new StartOptions { Scene = "Campaign_Jungle_Boss", DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        CampaignManager.CampaignUnlockAllButOne();
        play.Wait(0.3);
        play.Hold(Key.Space, 0.1);   // enough of the scene before it
        play.Wait(0.5);
        if (aims)
        {
            play.Hold(Key.F, 0.1);
            play.Wait(1);
        }
        return play;
    }

    /// <summary>Its last piece lies below his jeep.</summary>
    static void EndRoad()
    {
        SceneObject road = Assets.Get<Template>("Prefabs/Chase/LastBridge")!.Build();
        road.LocalPosition = new(SController.PlayerFigure!.GetCurrentRootT().Position.X - 16, 0);
        Scenes.Active.Add(road);
    }

    static void CheckThatHeHasWon(Play play)
    {
        play.Until(() => GameSystem.inst.Result == GameResult.Win, within: 2);
        Assert.False(OverlayUI.inst.IsCutscene);
        Assert.False(IsBlack);
    }
}
