using Mirevale.Ui.Layout;

namespace Mirevale.Workshop.Browser;

/// <summary>How it looks.</summary>
public partial class MapBrowserScreen
{
    const float Line = 52, Gap = 12, Side = 40, Header = 96;

    [Screen(typeof(MapBrowserScreenData))]
    static SceneObject Screen()
    {
        var screen = new MapBrowserScreen { HidesAdBanner = true, Tabs = new(), Containers = [Featured(), Browse(), MyMaps(), Downloaded()] };
        Label title = UiKit.Title("Workshop.Title");
        SceneObject parts = new("parts") { UiRect.Fill().Floating() };
        foreach (WorkshopContainer container in screen.Containers)
            parts.Add(container.Object);
        SceneObject page = UiKit.Page(screen, title, screen.CloseButton = UiKit.CloseButton(), parts);
        UiRect body = parts.Parent!.Get<UiRect>()!;
        (body.OffsetLow, body.OffsetHigh) = (new(Side, 20), new(-Side, -Header - Gap));   // so that three rows of tiles fit
        UiKit.AddToHeader(title, UiKit.Tabs(screen.Tabs, static () => NamedTabs.BuildTab().WithHeaderStyle()));
        return page;
    }

    static WorkshopContainer Featured() => Stack(new WorkshopContainer_Featured());

    static WorkshopContainer MyMaps()
    {
        var own = new WorkshopContainer_MyMaps { CreateButton = UiKit.Button("CreateScreen.New", Palette.Sun, "plus").Sized(width: 300) };
        return Stack(own, own.CreateButton);
    }

    static WorkshopContainer Downloaded()
    {
        var downloaded = new WorkshopContainer_Downloaded { FileButton = UiKit.Button("CreateScreen.FromFile").Sized(width: 300) };
        return Stack(downloaded, downloaded.FileButton);
    }

    /// <summary>The pages are turned beside the rankings, in an upright window below the maps.</summary>
    static WorkshopContainer Browse()
    {
        var browser = new WorkshopContainer_MapBrowser
        {
            PresetTabs = new(), PageText = UiKit.Line(), AllTimesButton = UiKit.Button("Search.AllTimes", Palette.Sun, "calendar"),
            PreviousButton = UiKit.IconButton("back", Line).PressedBy(InputAction.PreviousPage), NextButton = UiKit.IconButton("next", Line).PressedBy(InputAction.NextPage),
        };
        browser.PageText.Color = Palette.Muted;
        SceneObject pages = UiKit.Row(browser.PageText, browser.PreviousButton, browser.NextButton);
        pages.Get<Row>()!.Align = Anchor.Right;
        pages.Add(UiRect.At(Anchor.TopRight, new(380, Line)).Floating());
        pages.Add(new PortraitRect(UiRect.Along(Anchor.Bottom, Line).Floating()));
        SceneObject rankings = UiKit.Row(UiKit.CapsuleTabs(browser.PresetTabs));
        rankings.Add(UiRect.Along(Anchor.Top, Line).Floating());
        SceneObject offer = UiKit.CenteredRow(browser.AllTimesButton);
        offer.Add(UiRect.Along(Anchor.Center, 64).Floating());
        Stack(browser).Object.Get<Column>()!.Padding = new(0, 0, 0, Line + Gap);
        browser.Object.Add(rankings);
        browser.Object.Add(pages);
        browser.Object.Add(offer);
        return browser;
    }

    /// <summary>Maps, and what can be done about them.</summary>
    static T Stack<T>(T container, params Element[] buttons) where T : WorkshopContainer
    {
        container.Gallery = new() { Container = UiKit.List() };
        container.LoadingObject = new("waiting", active: false) { UiRect.Fill().Floating(), new Row { Align = Anchor.Center }, UiKit.Spinner().Object };
        SceneObject list = new SceneObject("maps") { new Column(), container.Gallery, container.Gallery.Container.Parent!, container.LoadingObject }.Growing();
        var whole = new SceneObject($"{container.GroupType}", active: false) { UiRect.Fill(), container, new Column { Spacing = Gap }, list };
        if (buttons.Length > 0)
            whole.Add(UiKit.Footer(buttons));
        return container;
    }
}
