using Korvo.Stats;
using Mirevale.Menus.Levels;
using Mirevale.Menus.Main;
using Mirevale.Progression.Goals;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Lootboxes;
using Mirevale.Progression.Statistics;
using Mirevale.Stick.Skins;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Tests.Menus.Main;

public class MainMenuTests
{
    [Fact]
    public void The_figure_wears_what_the_player_does()
    {
        using Play play = Menu.Open();
        SController figure = MainMenuCanvas.inst!.Figure.PreviewController;
        foreach (SkinType skin in new[] { SkinType.Civilian, SkinType.SpaceGuy })
        {
            SkinInfo info = Game.contentManager.SkinInfos.Find(info => info.Type == skin)!;
            Game.DataController.EquipedSkin.Value = info.GetSkinData();
            Assert.Equal(info.GetSkinData().ToOutfitItems(), figure.animationController.GetCurrentEquipedItems()!.Select(item => item.Object.Template));
        }
    }

    [Fact]
    public void Other_screens_can_take_its_place()
    {
        using Play play = Menu.Open();
        MainMenuCanvas menu = MainMenuCanvas.inst!;
        menu.Show(false);
        play.Wait(0.5);
        Assert.Throws<PlayFailedException>(() => play.Tap("PlayModeButton"));
        Assert.False(menu.Figure.PreviewGroup.ActiveInScene);
        Game.DataController.EquipSkin(Game.contentManager.SkinInfos.Find(static skin => skin.Type == SkinType.Boss_0)!);   // as in the shop
        menu.Show(true);
        play.Wait(0.5);
        Assert.True(menu.Figure.HeightRatio > 1);
        Assert.Equal("menu_idle", menu.Figure.PreviewController.animationController.anim.State(0));
        play.Tap("PlayModeButton");
    }

    [Theory]
    [InlineData(1, "Missions")]
    [InlineData(3, "Achievements, Leaderboard")]
    public void It_grows_with_the_first_wins(int win, string brings)
    {
        using Play play = Menu.Open();
        StatManager.Instance.AddStat(EStat.LevelComplete, win - 1);
        string[] before = Seen();
        StatManager.Instance.AddStat(EStat.LevelComplete, 1);
        Assert.Equal(brings, string.Join(", ", Seen().Except(before).Order()));

        static string[] Seen()
        {
            MainMenuCanvas.inst!.Draw();
            var entries = new List<MenuButton>();
            MainMenuCanvas.inst.mainMenuRoot.GetAllInChildren(entries);
            return [.. entries.Select(static entry => entry.Name)];
        }
    }

    /// <summary>From the start on, and while he only looks on.</summary>
    [Fact]
    public void A_badge_counts_what_can_be_claimed_now()
    {
        using var folder = new PlayerFolder();
        using (Play play = Start())
        {
            StatManager.Instance.AddStat(EStat.Death, 15);
            Assert.Equal("1", Badge());
            Game.DataManager.Save();
        }
        using Play next = Start();
        Assert.Equal("1", Badge());
        AchievementManager.Achievements.Find(static achievement => achievement.CanClaimReward)!.ClaimReward(position: default);
        Assert.Equal("", Badge());

        static Play Start()
        {
            Play play = Play.Start(new StartOptions { Data = Files.Data, DeveloperMode = true });
            play.Until(static () => Game.gameMode is { IsRunning: true });
            play.Frames(2);
            return play;
        }

        static string Badge()
        {
            var entries = new List<MenuButton>();
            MainMenuCanvas.inst!.mainMenuRoot.GetAllInChildren(entries, includeInactive: true);
            return entries.Find(static entry => entry.Name == "Achievements")!.Object.GetInChildren<UINotificationDrawer>(includeInactive: true)!.Text.Text;
        }
    }

    /// <summary>Behind a screen no key of the menu does anything, not even the one that plays.</summary>
    [Fact]
    public void Every_entry_opens_by_its_key_and_Escape_leads_back()
    {
        using Play play = Menu.Open();
        LevelManager.Inst.GetLevelData("Level01").BestStars = 3;   // opens the editor
        StatManager.Instance.AddStat(EStat.LevelComplete, 5);
        MainMenuCanvas.inst!.Draw();
        int plays = 0;
        MainMenuCanvas.inst.PlayButton.OnClickEvent += () => plays++;
        play.Wait(0.5);
        foreach (InputAction action in MenuEntry.All.Where(entry => entry.IsVisible()).Select(entry => entry.Key).Append(InputAction.Up))
        {
            play.Hold(InputSystem.KeyOf(action), 0.1);
            play.Wait(0.5);
            UIContainer opened = Assert.Single(Screens());
            foreach (Key other in new[] { Key.Q, Key.W, Key.Up })
                play.Hold(other, 0.1);
            play.Wait(0.5);
            Assert.Equal([opened], Screens());
            play.Hold(Key.Space, 0.1);
            play.Wait(0.5);
            Assert.Equal(0, plays);
            for (int presses = 0; presses < 3 && Screens().Count > 0; presses++)   // Space may have pressed a button of the screen, which opened another
            {
                play.Hold(Key.Escape, 0.1);
                play.Wait(0.5);
            }
            Assert.Empty(Screens());
        }
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.IsType<LevelsPanel>(Assert.Single(Screens()));
    }

    /// <summary>Only one thing at a time asks for the player.</summary>
    [Fact]
    public void The_light_on_Play_waits_while_the_pointer_moves_or_a_box_hops()
    {
        using Play play = Menu.Open();
        Image light = MainMenuCanvas.inst!.PlayButton.UIEffectAnimator!.UIEffect.Image;
        Assert.Equal((true, false, true), (Runs(), Runs(pointerMoves: true), Runs()));
        LootboxManager.inst.TryAddLootbox("Common", instantUnlock: true);
        Assert.False(Runs());

        bool Runs(bool pointerMoves = false)
        {
            play.Wait(1);    // the last run ends
            bool runs = false;
            for (int i = 0; i < 100; i++)
            {
                if (pointerMoves)
                    play.Finger(0, TouchPhase.Moved, new(600, 300 + i));
                play.Wait(0.1);
                runs |= light.Enabled;
            }
            return runs;
        }
    }

    static List<UIContainer> Screens()
    {
        var screens = new List<UIContainer>();
        ScreenManager.inst.Canvas.Object.GetAllInChildren(screens);
        return screens.FindAll(screen => screen.IsOpen);
    }

    [Fact]
    public void At_rest_it_allocates_nothing()
    {
        using Play play = Menu.Open();
        Game.config.isDevMode = false;   // whose label is written anew in every frame
        play.Wait(6);   // until all has begun that begins beside the game
        long before = GC.GetAllocatedBytesForCurrentThread();
        play.Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
