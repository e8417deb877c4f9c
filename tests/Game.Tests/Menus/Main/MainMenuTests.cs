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
    public void Figure_wears_the_equipped_outfit()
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
    public void Menu_can_be_hidden_and_shown_again()
    {
        using Play play = Menu.Open();
        MainMenuCanvas menu = MainMenuCanvas.inst!;
        menu.Show(false);
        play.Wait(0.5);
        Assert.Throws<PlayFailedException>(() => play.Tap("PlayModeButton"));
        Assert.False(menu.Figure.PreviewGroup.ActiveInScene);
        Game.DataController.EquipSkin(Game.contentManager.SkinInfos.Find(static skin => skin.Type == SkinType.Boss_0)!);   // as if bought in the shop
        menu.Show(true);
        play.Wait(0.5);
        Assert.True(menu.Figure.HeightRatio > 1);
        Assert.Equal("menu_idle", menu.Figure.PreviewController.animationController.anim.GetStateName(0));
        play.Tap("PlayModeButton");
    }

    [Theory]
    [InlineData(1, "Missions")]
    [InlineData(3, "Achievements, Leaderboard")]
    public void Buttons_appear_with_the_first_wins(int win, string newEntries)
    {
        using Play play = Menu.Open();
        StatManager.Instance.AddStat(EStat.LevelComplete, win - 1);
        string[] before = GetVisibleEntries();
        StatManager.Instance.AddStat(EStat.LevelComplete, 1);
        Assert.Equal(newEntries, string.Join(", ", GetVisibleEntries().Except(before).Order()));

        static string[] GetVisibleEntries()
        {
            MainMenuCanvas.inst!.Draw();
            var entries = new List<MenuButton>();
            MainMenuCanvas.inst.mainMenuRoot.GetAllInChildren(entries);
            return [.. entries.Select(static entry => entry.Name)];
        }
    }

    /// <summary>The badge has to be right immediately after the start, and update while the menu is open.</summary>
    [Fact]
    public void Badge_counts_the_rewards_to_claim()
    {
        using var folder = new TemporaryDataFolder();
        using (Play play = Start())
        {
            StatManager.Instance.AddStat(EStat.Death, 15);
            Assert.Equal("1", GetBadgeText());
            Game.DataManager.Save();
        }
        using Play next = Start();
        Assert.Equal("1", GetBadgeText());
        AchievementManager.Achievements.Find(static achievement => achievement.CanClaimReward)!.ClaimReward(position: default);
        Assert.Equal("", GetBadgeText());

        static Play Start()
        {
            Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
            play.Until(static () => Game.gameMode is { IsRunning: true });
            play.Frames(2);
            return play;
        }

        static string GetBadgeText()
        {
            var entries = new List<MenuButton>();
            MainMenuCanvas.inst!.mainMenuRoot.GetAllInChildren(entries, includeInactive: true);
            return entries.Find(static entry => entry.Name == "Achievements")!.Object.GetInChildren<UINotificationDrawer>(includeInactive: true)!.Text.Text;
        }
    }

    /// <summary>While a screen is open, the keys for the menu behind it do nothing.</summary>
    [Fact]
    public void Every_entry_opens_with_its_key_and_closes_with_Escape()
    {
        using Play play = Menu.Open();
        LevelManager.Inst.GetLevelData("Level01").BestStars = 3;   // unlocks the map editor
        StatManager.Instance.AddStat(EStat.LevelComplete, 5);
        MainMenuCanvas.inst!.Draw();
        int plays = 0;
        MainMenuCanvas.inst.PlayButton.OnClickEvent += () => plays++;
        play.Wait(0.5);
        foreach (InputAction action in MenuEntry.All.Where(entry => entry.IsVisible()).Select(entry => entry.Key).Append(InputAction.Up))
        {
            play.Hold(InputSystem.GetBoundKey(action), 0.1);
            play.Wait(0.5);
            UIContainer opened = Assert.Single(GetOpenScreens());
            foreach (Key other in new[] { Key.Q, Key.W, Key.Up })
                play.Hold(other, 0.1);
            play.Wait(0.5);
            Assert.Equal([opened], GetOpenScreens());
            play.Hold(Key.Space, 0.1);
            play.Wait(0.5);
            Assert.Equal(0, plays);
            for (int presses = 0; presses < 3 && GetOpenScreens().Count > 0; presses++)   // Space may have opened another screen on top
            {
                play.Hold(Key.Escape, 0.1);
                play.Wait(0.5);
            }
            Assert.Empty(GetOpenScreens());
        }
        play.Hold(Key.Space, 0.1);
        play.Wait(0.5);
        Assert.IsType<LevelsPanel>(Assert.Single(GetOpenScreens()));
    }

    /// <summary>Only one thing at a time should ask for the player's attention.</summary>
    [Fact]
    public void Play_button_only_shines_while_nothing_else_moves()
    {
        using Play play = Menu.Open();
        Image light = MainMenuCanvas.inst!.PlayButton.UIEffectAnimator!.UIEffect.Image;
        Assert.Equal((true, false, true), (Shines(), Shines(pointerMoves: true), Shines()));
        LootboxManager.inst.TryAddLootbox("Common", instantUnlock: true);
        Assert.False(Shines());

        bool Shines(bool pointerMoves = false)
        {
            play.Wait(1);   // lets the previous shine finish
            bool shines = false;
            for (int i = 0; i < 100; i++)
            {
                if (pointerMoves)
                    play.Finger(0, TouchPhase.Moved, new(600, 300 + i));
                play.Wait(0.1);
                shines |= light.Enabled;
            }
            return shines;
        }
    }

    static List<UIContainer> GetOpenScreens()
    {
        var screens = new List<UIContainer>();
        ScreenManager.inst.Canvas.Object.GetAllInChildren(screens);
        return screens.FindAll(screen => screen.IsOpen);
    }

    [ReleaseFact]
    public void Idle_menu_doesnt_allocate_memory()
    {
        using Play play = Menu.Open();
        Game.config.isDevMode = false;   // the developer label allocates memory every frame
        play.Wait(6);   // until all background services have started
        long before = GC.GetAllocatedBytesForCurrentThread();
        play.Frames(60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
