using Korvo.Stats;
using Mirevale.Menus.Main;
using Mirevale.Progression.Statistics;
using Mirevale.Ui.Widgets.Buttons;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Menus.Main;

public class MainMenuLayoutTests
{
    /// <summary>In metres: from the neck up to the middle of the face, and half its width.</summary>
    const float FaceHeight = 0.33f, FaceSize = 0.36f;

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    [InlineData(720, 1280)]
    [InlineData(720, 1280, true)]
    public void Nothing_overlaps_whatever_it_holds(int width, int height, bool turnsAsItComes = false)
    {
        using Play play = Play.Start(new StartOptions { Size = turnsAsItComes ? new(height, width) : new(width, height), DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true });
        ((BareHost)Loop.Host).Size = new(width, height);
        MainMenuCanvas menu = MainMenuCanvas.inst!;
        AssertOrder(atLeast: 9);
        Fill(menu);
        AssertOrder(atLeast: 19);

        void AssertOrder(int atLeast)
        {
            play.Wait(1);
            List<(string Name, Box Place)> pieces = [.. Pieces(menu)];
            Assert.True(pieces.Count >= atLeast, $"{pieces.Count} pieces");
            foreach ((int i, (string name, Box place)) in pieces.Index())
                foreach ((string other, Box otherPlace) in pieces[(i + 1)..])
                    Assert.False(place.Overlaps(otherPlace), $"{name} lies over {other}");
        }
    }

    /// <summary>With all that there can ever be: six icons, and three links.</summary>
    static void Fill(MainMenuCanvas menu)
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

    static IEnumerable<(string Name, Box Place)> Pieces(MainMenuCanvas menu)
    {
        var buttons = new List<MButton>();
        menu.mainMenuRoot.GetAllInChildren(buttons);
        foreach (MButton button in buttons)
            yield return (button.Object.Name, Area(button.Root));
        yield return ("the name", Area(menu.mainMenuRoot.FindChild("wordmark")!.Get<UiRect>()!));
        Camera view = Scenes.First<MenuCamera>()!.Camera;
        Vector2 face = menu.Figure.PreviewController.animationController.GetLimb("head")!.GetTransform().Position + new Vector2(0, FaceHeight);
        yield return ("the face", new(view.ToScreen(face - new Vector2(FaceSize)), view.ToScreen(face + new Vector2(FaceSize))));
    }

    static Box Area(UiRect rect)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        rect.Corners(corners);
        return Box.Around(corners);
    }
}
