using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Gameplay.Cheats;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Shop;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Levels;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;
using Mirevale.Workshop.Browser;

namespace Mirevale.Tests.Menus;

public class MenuTextTests
{
    [Theory]
    [InlineData("en", 1920, 1080)]
    [InlineData("de", 1920, 1080)]
    [InlineData("de", 1024, 768)]
    [InlineData("de", 720, 1280)]
    public void Menu_texts_are_never_cut_off(string language, int width, int height)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, Size = new(width, height) });
        play.Until(() => Game.gameMode is { IsRunning: true });
        StatManager.Instance.AddStat(EStat.LevelComplete, 3);   // reveals every button of the menu
        Game.Localization.SetLanguage(Game.Data.Settings.Language = language);
        EconomyManager.Inst.Set(new(CurrencyType.Money, 123_456));
        LevelManager.Inst.GetLevelData("Level01").BestStars = 12;
        play.Wait(1);

        play.WaitForResult(MapManager.inst.CreateNewMap());
        Visit("Create", "MapView", "MapScreen.Tags");
        Visit("Missions");
        Visit("Achievements");
        Visit("Settings", MFormat.LanguageName(language));
        Visit(MFormat.Localize("Menu.Play"), MFormat.Localize("Level.Name.Level04"));
        Visit("PlayModeButton", MFormat.Localize("PlayMode.Default.Daredevil"));
        Assert.Empty(FindCutTexts());   // the main menu shows the chosen mode
        ScreenManager.inst.Create(new MapBrowserScreenData());
        play.Wait(0.6);
        foreach (string tab in new[] { "Workshop.Tab.Name.Maps_My", "Workshop.Tab.Name.Maps_Downloaded", "Workshop.Tab.Name.Maps_Browse", "MapBrowserPreset.Search" })
        {
            play.Tap(MFormat.Localize(tab));
            play.Wait(0.6);
            Assert.Empty(FindCutTexts());
        }
        ScreenManager.inst.HideAll();
        play.Wait(0.6);
        Open(new DailyScreenData());
        Open(new CheatsScreenData());
        play.Tap("Shop");
        foreach (string product in new[] { "weapon.Gun_0", "gadget.Jetpack", "skin.Enemy_Jungle_1", "stunt_superhero_0", "vehicle.Helicopter_0" })
        {
            Scenes.First<ShopScreen>()!.ChooseProduct(product);
            play.Wait(0.6);
            Assert.Empty(FindCutTexts());
        }

        void Open<T>(T screen) where T : IContainerData
        {
            ScreenManager.inst.Create(screen);
            play.Wait(0.6);
            Assert.Empty(FindCutTexts());
            ScreenManager.inst.HideAll();
            play.Wait(0.6);
        }

        void Visit(params string[] path)
        {
            foreach (string button in path)
            {
                play.Tap(button);
                play.Wait(0.6);
                Assert.Empty(FindCutTexts());
            }
            foreach (string _ in path)
            {
                play.Hold(Key.Escape, 0.1);
                play.Wait(0.5);
            }
        }
    }

    /// <summary>Returns all texts that don't fit their labels. Ignores the developer console, which isn't part of the menus.</summary>
    static IEnumerable<string> FindCutTexts()
    {
        var labels = new List<Label>();
        Scenes.All(labels);
        return labels.Where(label => !label.Wraps && label.GetInParents<Korvo.Console>() == null && label.Width > label.Get<UiRect>()!.Size.X + 0.5f).Select(label => label.Text);
    }
}
