using Korvo.Stats;
using Mirevale.Menus.Main;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Widgets.Buttons;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Menus.Main;

public class MainMenuLayoutTests
{
    const float FaceHeight = 0.33f,   // metres from the neck to the middle of the face
        FaceSize = 0.36f;   // metres; half the width of the face

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    [InlineData(720, 1280)]
    [InlineData(720, 1280, true)]
    public void Menu_elements_never_overlap(int width, int height, bool rotatesDuringStart = false)
    {
        using Play play = Play.Start(new StartOptions { Size = rotatesDuringStart ? new(height, width) : new(width, height), DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        ((BareHost)Loop.Host).Size = new(width, height);
        MainMenuCanvas menu = MainMenuCanvas.inst!;
        AssertNoOverlap(minCount: 9);
        AddAllButtons(menu);
        AssertNoOverlap(minCount: 19);

        void AssertNoOverlap(int minCount)
        {
            play.Wait(1);
            List<(string Name, Box Placement)> elements = [.. GetElements(menu)];
            Assert.True(elements.Count >= minCount, $"{elements.Count} pieces");
            foreach ((int i, (string name, Box bounds)) in elements.Index())
                foreach ((string other, Box otherBounds) in elements[(i + 1)..])
                    Assert.False(bounds.Overlaps(otherBounds), $"{name} lies over {other}");
        }
    }

    /// <summary>Fills the menu with as many buttons as it can ever have, including six icons and three links.</summary>
    static void AddAllButtons(MainMenuCanvas menu)
    {
        StatManager.Instance.AddStat(EStat.LevelComplete, 5);
        Game.RemoteConfigs.Merge("Socials", JObject.Parse("""{ "MenuButtons": [{ "URL": "https://mirevale.example", "SpritePath": "SocialIcons/world" }] }"""));
        Game.RemoteConfigs.Merge("SocialsWithReward", JObject.Parse("""{ "Offers": [{ "URL": "https://mirevale.example", "SpritePath": "SocialIcons/world" }] }"""));
        for (int i = 0; i < 3; i++)
            menu.MenuSocials.Init();
        while (menu.Capsule.Children.Count < 6)
            menu.Capsule.Add(MenuButton.CreateAll(MenuArea.Capsule).First());
        menu.Draw();
    }

    static IEnumerable<(string Name, Box Placement)> GetElements(MainMenuCanvas menu)
    {
        var buttons = new List<MButton>();
        menu.mainMenuRoot.GetAllInChildren(buttons);
        foreach (MButton button in buttons)
            yield return (button.Object.Name, GetBounds(button.Root));
        yield return ("the name", GetBounds(menu.mainMenuRoot.FindChild("wordmark")!.Get<UiRect>()!));
        Camera camera = Scenes.First<MenuCamera>()!.Camera;
        Vector2 face = menu.Figure.PreviewController.animationController.GetLimb("head")!.GetTransform().Position + new Vector2(0, FaceHeight);
        yield return ("the face", new(camera.ToScreen(face - new Vector2(FaceSize)), camera.ToScreen(face + new Vector2(FaceSize))));
    }

    static Box GetBounds(UiRect rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.GetCorners(corners);
        return Box.Around(corners);
    }
}
