using Mirevale.Audio;
using Mirevale.Data.Content;
using Mirevale.Data.Records;
using Mirevale.Gameplay;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Menus.Goals;
using Mirevale.Menus.Levels;
using Mirevale.Menus.Main;
using Mirevale.Menus.PlayModes;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Menus.PlayModes;

public class PlayModeTests
{
    const string Shootout = "PlayMode.Default.Shootout";

    [Fact]
    public void Shootout_unlocks_with_nine_stars()
    {
        using var folder = new TemporaryDataFolder();
        var options = new StartOptions { DataFolder = Files.Data, DeveloperMode = true };
        using (Play play = Play.Start(options))
        {
            LevelData record = LevelManager.Inst.GetLevelData("Level01");
            record.BestStars = 8;
            PlayModeCardController card = OpenModes(play);
            Assert.Equal((true, "8/9 <sprite name=\"Star\">", false), (card.ProgressBar.Object.Active, card.StatusText.Text, IsMarkedNew(card)));
            Tap(play, card);
            play.Wait(0.05);
            Assert.True(IsPlaying("Audio/Infos/Error"));
            Assert.NotEqual(0, card.LockIcon.Object.LocalAngle);
            play.Wait(0.5);
            Assert.Equal((0, "PlayMode.Default.Levels"), (card.LockIcon.Object.LocalAngle, Selected));
            Assert.False(ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _));
            play.Hold(Key.Escape, 0.1);
            play.Wait(0.5);

            record.BestStars = 9;
            PlayModeManager.Inst.UpdatePlayModesData();
            MainMenuCanvas.inst!.Draw();
            Assert.True(MainMenuCanvas.inst.PlayModeButton.Badge.Root.Object.Active);
            card = OpenModes(play);
            Assert.Equal((false, true, true), (card.ProgressBar.Object.Active, card.StatusText.Text.StartsWith("0/"), IsMarkedNew(card)));
            Tap(play, card);
            play.Wait(0.5);
            Assert.True(ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _) && !ScreenManager.inst.TryGetScreen(typeof(PlayModeScreen), out _));
            Assert.False(MainMenuCanvas.inst.PlayModeButton.Badge.Root.Object.Active);
            play.Hold(Key.Escape, 0.1);
            play.Wait(0.5);
            Assert.False(IsMarkedNew(GetShootoutCard()));
            Game.DataManager.Save();
        }
        using Play next = Play.Start(options);
        next.Until(() => Game.gameMode is { IsRunning: true });
        Assert.Equal((Shootout, "Shootout"), (Selected, MainMenuCanvas.inst!.PlayModeButton.TitleText.Text));
    }

    [Theory]
    [InlineData(true, true, Shootout)]
    [InlineData(true, false, Shootout)]   // opened, but never won
    [InlineData(false, true, "PlayMode.Default.Levels")]
    public void Space_opens_the_current_play_mode_or_an_untried_one_if_all_levels_are_beaten(bool hasWonAll, bool isNew, string expectedMode)
    {
        using Play play = Menu.Open();
        PlayModeData shootout = PlayModeManager.Inst.GetPlayModeData(Shootout);
        (shootout.IsUnlocked, shootout.IsNew) = (true, isNew);
        foreach (LevelInfo level in PlayModeManager.Inst.GetCurrentSelectedPlayMode()!.LevelsGroup!.levels.Take(hasWonAll ? 99 : 9))
            LevelManager.Inst.GetLevelData(level.Id).BestStars = 3;
        OpenModes(play);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.Equal((expectedMode, true), (Selected, ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _)));
    }

    /// <summary>Players who have beaten all levels may want to replay them for more stars.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Play_button_opens_beaten_levels_unless_there_is_a_new_mode(bool isNew)
    {
        using Play play = Menu.Open();
        PlayModeData shootout = PlayModeManager.Inst.GetPlayModeData(Shootout);
        (shootout.IsUnlocked, shootout.IsNew) = (true, isNew);
        foreach (LevelInfo level in PlayModeManager.Inst.GetCurrentSelectedPlayMode()!.LevelsGroup!.levels)
            LevelManager.Inst.GetLevelData(level.Id).BestStars = 1;
        play.Wait(0.2);
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.Equal(!isNew, ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _));
    }

    [Fact]
    public void Card_announces_an_unlocked_play_mode_and_opens_it()
    {
        using Play play = Play.Start("Level01");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        LevelManager.Inst.GetLevelData("Level02").BestStars = 9;
        Game.LoadMenu().Forget();
        play.Until(static () => Game.IsMenu);
        CampaignManager.inst.ShowCampaign("Jungle").Forget();
        play.Wait(1);
        play.Hold(Key.Space, 0.1);   // closes the introduction
        play.Wait(2);
        Assert.Null(Scenes.First<StatTrackerDrawer>());   // waits, because the map would stay behind what it opens
        CampaignManager.inst.HideMapView();
        MainMenuCanvas.inst!.Play();
        play.Until(static () => Scenes.First<StatTrackerDrawer>() != null);
        play.Wait(0.6);
        play.Tap("claim");
        play.Wait(0.5);
        Assert.Equal((Shootout, 1), (Selected, Scenes.All<LevelsPanel>().Count));
    }

    [Fact]
    public void Tabs_and_arrow_keys_select_a_card_and_Space_opens_it()
    {
        using Play play = Menu.Open();
        LevelManager.Inst.GetLevelData("Level01").BestStars = 9;
        OpenModes(play);
        var screen = Scenes.First<PlayModeScreen>()!;
        screen.SetTab(PlayModeType.Online);
        Assert.Equal(PlayModeType.Online, screen.Arrows.SelectedButton.Value!.Get<PlayModeCardController>()!.Info.Type);
        screen.SetTab(PlayModeType.Default);
        play.Hold(Key.Right, 0.1);
        play.Hold(Key.Down, 0.1);
        play.Hold(Key.Left, 0.1);
        play.Hold(Key.Space, 0.1);
        play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(LevelsPanel), out _));
        Assert.Equal(Shootout, Selected);
    }

    [Fact]
    public void Missing_play_mode_is_replaced_by_the_first_unlocked_one()
    {
        using Play play = Menu.Open();
        Game.DataController.SelectedPlayModeId.Value = "PlayMode.Fun.Gone";
        Assert.Equal(("PlayMode.Default.Levels", "Levels"), (Selected, MainMenuCanvas.inst!.PlayModeButton.TitleText.Text));
    }

    [Theory]
    [InlineData("DDD", "DD D")]
    [InlineData("DFD", "DF D")]
    [InlineData("FDF", "F DF")]
    public void Cards_fill_columns_according_to_their_size(string cards, string columns)
    {
        using Play play = Menu.Open();
        PlayModeInfo template = Game.contentManager.PlayModeInfos[0];
        var content = new ContentManager();
        foreach ((int i, char size) in cards.Index())
            content.PlayModeInfos.Insert(0, new() { Name = $"{size}{i}", Type = PlayModeType.Fun, Order = i, Display = true, CardTemplate = template.CardTemplate, CardSize = size == 'F' ? PlayModeCardSize.Full : PlayModeCardSize.Default });
        content.PlayModeInfos.Add(new() { Type = PlayModeType.Fun, Order = -1 });
        PlayModeGroupInfo group = Assets.Get<PlayModeGroupInfo>("Content/PlayModes/_Groups/Default")!;
        var fun = new PlayModeGroupInfo { Type = PlayModeType.Fun };
        fun.LinkContent(content);
        play.AllowError("Text 'PlayMode.Group.Fun'");
        var panel = group.GroupTemplate.Create<PlayModeGroupController>(ScreenManager.inst.Object.FindChild("Screens"));
        panel.Init(fun, new());
        Assert.Equal(columns, string.Join(" ", panel.VerticalGroups.Select(column => string.Concat(column.Cards.Select(card => card.Info.Name[0])))));
    }

    [Fact]
    public void Stats_show_the_players_progress()
    {
        using Play play = Menu.Open();
        LevelInfo CreateLevel(string id, LevelType type, int money = 0) => new() { Name = id, levelType = type, StickmanEnemiesCount = 3, MapItemMoneyCount = money };
        Game.Data.Gameplay.Levels = [new() { Id = "A", Wins = 2 }, new() { Id = "B", MapItems = [new() { IsCollected = true }, new()] }, new() { Id = "Other", Wins = 1 }];
        (PlayModeType Type, LevelInfo[] Levels, string Stats)[] cases =
        [
            (PlayModeType.Default, [CreateLevel("A", LevelType.parkour), CreateLevel("B", LevelType.killer)], "1/2<LevelWin> "),
            (PlayModeType.Default, [CreateLevel("A", LevelType.killer), CreateLevel("B", LevelType.parkour, 4), CreateLevel("C", LevelType.parkour)], "1/3<LevelWin> 1/4<Duck> 3/9<Kills> "),
            (PlayModeType.Default, [], ""),
            (PlayModeType.Fun, [CreateLevel("A", LevelType.parkour)], ""),
        ];
        foreach ((PlayModeType type, LevelInfo[] levels, string stats) in cases)
            Assert.Equal(stats, PlayModeManager.Inst.GetPlayModeStats(new() { Type = type, LevelsGroup = new() { levels = [.. levels] } }).Replace("sprite name=", "").Replace("\"", ""));
    }

    static string Selected => Game.DataController.SelectedPlayModeId.Value;

    static PlayModeCardController OpenModes(Play play)
    {
        play.Until(() => Game.gameMode is { IsRunning: true });
        play.Wait(0.2);
        play.Tap("PlayModeButton");
        play.Wait(0.5);
        return GetShootoutCard();
    }

    static PlayModeCardController GetShootoutCard()
    {
        var cards = new List<PlayModeCardController>();
        Scenes.All(cards);
        return cards.Single(card => card.Info.Id == Shootout);
    }

    static bool IsPlaying(string audio)
    {
        var sources = new List<AudioSource>();
        Scenes.All(sources);
        return Assets.Get<AudioInfoSO>(audio)!.AudioEntries.Exists(entry => sources.Exists(source => source.IsPlaying && source.Sound == entry.Clip));
    }

    static void Tap(Play play, PlayModeCardController card) => play.Tap(card.Title.Text);

    static bool IsMarkedNew(PlayModeCardController card) => card.NewBadge.Root.Object.Active;
}
