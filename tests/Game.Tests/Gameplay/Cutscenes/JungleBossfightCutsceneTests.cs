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
    public static TheoryData<double> SkipTimes => [.. Enumerable.Range(0, 20).Select(static i => 1 + i * 0.52)];

    [Theory]
    [MemberData(nameof(SkipTimes))]
    public void Skipping_the_cutscene_at_any_time_wins_the_level(double skipTime)
    {
        using Play play = StartEscape();
        play.Wait(skipTime);
        play.Hold(Key.Space, 0.1);
        AssertIsWon(play);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Players_who_have_escaped_can_no_longer_lose(bool losesJeep)
    {
        using Play play = StartEscape();
        play.Frames(3);
        MakePlayerLose(losesJeep);
        play.Until(() => OverlayUI.inst.IsCutscene);
        play.Hold(Key.Space, 0.1);
        AssertIsWon(play);
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 0.2)]
    public void Players_who_have_lost_do_not_escape(bool losesJeep, double delay)
    {
        using Play play = StartChase();
        MakePlayerLose(losesJeep);
        play.Wait(delay);
        AddLastBridge();
        play.Wait(0.5);
        Assert.Equal((GameState.Dead, false), (GameSystem.inst.State, IsBlack));
    }

    [Fact]
    public void The_cutscene_starts_and_ends_on_time()
    {
        using Play play = StartEscape();
        play.Until(() => IsBlack);
        double start = Clock.RealNow;
        play.Until(() => OverlayUI.inst.IsCutscene);
        Assert.InRange(Clock.RealNow - start, 0.3, 0.7);
        play.Until(() => !OverlayUI.inst.IsCutscene, within: 12);
        Assert.InRange(Clock.RealNow - start, 10.8, 11.2);
        AssertIsWon(play);
        play.Until(() => GameSystem.inst.IsEndScreenOpen, within: 0.3);   // until then, the screen stays black
    }

    [Fact]
    public void Levels_count_as_won_if_the_game_closes_during_the_cutscene()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        string save = Path.Combine(Files.Data, "Data", "GameData.json"), savedGame;
        using (Play play = StartEscape(options with { Scene = "Campaign_Jungle_Boss" }))
        {
            play.Until(() => IsBlack);
            Files.Flush();
            savedGame = File.ReadAllText(save);
        }
        File.WriteAllText(save, savedGame);
        using Play secondPlay = Play.Start(options);
        secondPlay.Until(() => Game.gameMode is { IsRunning: true });
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        secondPlay.Until(() => CampaignManager.inst.GetCampaignData("Jungle").Completed);
    }

    /// <summary>Normally, time almost stands still while players aim.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Aiming_does_not_slow_down_the_cutscene(bool isAiming)
    {
        using Play play = StartEscape(isAiming: isAiming);
        play.Wait(0.05);
        play.Hold(Key.F, 0.1);
        play.Until(() => OverlayUI.inst.IsCutscene, within: 2);
        play.Until(() => !OverlayUI.inst.IsCutscene, within: 12);
        AssertIsWon(play);
    }

    /// <summary>Players may still be clicking to shoot when the boss gives up.</summary>
    [Fact]
    public void Clicks_left_over_from_the_fight_do_not_skip_the_cutscene()
    {
        using Play play = StartEscape();
        for (int i = 0; i < 20; i++)
        {
            play.Tap(App.Size / 2);
            play.Wait(0.2);
        }
        Assert.True(OverlayUI.inst.IsCutscene);
        play.Wait(0.5);
        play.Tap(App.Size / 2);
        AssertIsWon(play);
    }

    /// <summary>The background and the portrait are both objects in the level, so one could hide the other.</summary>
    [Fact]
    public void The_black_background_does_not_cover_the_players_portrait()
    {
        using Play play = StartEscape();
        play.Wait(2.5);
        play.Hold(Key.Space, 0.1);
        play.Until(() => Scenes.First<OutfitStudio>().Exists(), within: 2);
        Visual black = Scenes.First<JungleBossfightCutscene>()!.BlackScreen.Get<MeshVisual>()!;
        Assert.True(black.Bounds.Contains(SController.PlayerFigure!.GetCurrentRootT().Position));
        Assert.False(black.Bounds.Contains(Scenes.First<OutfitStudio>()!.Object.Position));
    }

    static bool IsBlack => OverlayUI.inst.Object.FindChild("Cover/black")!.Active;

    static void MakePlayerLose(bool losesJeep)
    {
        if (losesJeep)
            ((CarVehicle)SController.PlayerFigure!.CurrentVehicle!).TakeDamage(new BaseDamageArgs { damage = 1000 });
        else
            SController.PlayerFigure!.Die();
    }

    static Play StartEscape(StartOptions? options = null, bool isAiming = false)
    {
        Play play = StartChase(options, isAiming);
        AddLastBridge();
        return play;
    }

    static Play StartChase(StartOptions? options = null, bool isAiming = false)
    {
        Play play = Play.Start(options ?? new StartOptions { Scene = "Campaign_Jungle_Boss", DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        CampaignManager.CampaignUnlockAllButOne();
        play.Wait(0.3);
        play.Hold(Key.Space, 0.1);   // skips the opening cutscene
        play.Wait(0.5);
        if (isAiming)
        {
            play.Hold(Key.F, 0.1);
            play.Wait(1);
        }
        return play;
    }

    /// <summary>Adds the last piece of road below the player's jeep.</summary>
    static void AddLastBridge()
    {
        SceneObject road = Assets.Get<Template>("Prefabs/Chase/LastBridge")!.Build();
        road.LocalPosition = new(SController.PlayerFigure!.GetCurrentRootT().Position.X - 16, 0);
        Scenes.Active.Add(road);
    }

    static void AssertIsWon(Play play)
    {
        play.Until(() => GameSystem.inst.Result == GameResult.Win, within: 2);
        Assert.False(OverlayUI.inst.IsCutscene);
        Assert.False(IsBlack);
    }
}
