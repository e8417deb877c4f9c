using Mirevale.Ui.Layout;

namespace Mirevale.Workshop.Browser;

/// <summary>Lays out the workshop and its tabs.</summary>
public partial class MapBrowserScreen
{
    const float RowHeight = 52,   // the height of a row of tabs or buttons
        Gap = 12, SideMargin = 40, HeaderHeight = 96;

    [Screen(typeof(MapBrowserScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new MapBrowserScreen { HidesAdBanner = true, Tabs = new(), Containers = [CreateFeaturedMaps(), CreateBrowser(), CreateMyMaps(), CreateDownloadedMaps()] };
        Label title = UiKit.Title("Workshop.Title");
        SceneObject parts = new("content") { UiRect.Fill().Floating() };
        foreach (WorkshopContainer container in screen.Containers)
            parts.Add(container.Object);
        SceneObject page = UiKit.Page(screen, title, screen.CloseButton = UiKit.CloseButton(), parts);
        UiRect body = parts.Parent!.Get<UiRect>()!;
        (body.OffsetLow, body.OffsetHigh) = (new(SideMargin, 20), new(-SideMargin, -HeaderHeight - Gap));   // leaves enough room for three rows of maps
        UiKit.AddToHeader(title, UiKit.Tabs(screen.Tabs, static () => NamedTabs.BuildTab().WithHeaderStyle()));
        return page;
    }

    static WorkshopContainer CreateFeaturedMaps() => FillContainer(new WorkshopContainer_Featured());

    static WorkshopContainer CreateMyMaps()
    {
        var myMaps = new WorkshopContainer_MyMaps { CreateButton = UiKit.Button("CreateScreen.New", Palette.Sun, "plus").Sized(width: 300) };
        return FillContainer(myMaps, myMaps.CreateButton);
    }

    static WorkshopContainer CreateDownloadedMaps()
    {
        var downloaded = new WorkshopContainer_Downloaded { FileButton = UiKit.Button("CreateScreen.FromFile").Sized(width: 300) };
        return FillContainer(downloaded, downloaded.FileButton);
    }

    /// <summary>Creates the list of all maps. The page buttons are next to the ranking tabs, or below the maps in portrait windows.</summary>
    static WorkshopContainer CreateBrowser()
    {
        var browser = new WorkshopContainer_MapBrowser
        {
            PresetTabs = new(), PageText = UiKit.Line(), AllTimeButton = UiKit.Button("Search.AllTimes", Palette.Sun, "calendar"),
            PreviousButton = UiKit.IconButton("back", RowHeight).PressedBy(InputAction.PreviousPage), NextButton = UiKit.IconButton("next", RowHeight).PressedBy(InputAction.NextPage),
        };
        browser.PageText.Color = Palette.Muted;
        SceneObject pages = UiKit.Row(browser.PageText, browser.PreviousButton, browser.NextButton);
        pages.Get<Row>()!.Align = Anchor.Right;
        pages.Add(UiRect.At(Anchor.TopRight, new(380, RowHeight)).Floating());
        pages.Add(new PortraitRect(UiRect.Along(Anchor.Bottom, RowHeight).Floating()));
        SceneObject rankings = UiKit.Row(UiKit.CapsuleTabs(browser.PresetTabs));
        rankings.Add(UiRect.Along(Anchor.Top, RowHeight).Floating());
        SceneObject allTimesRow = UiKit.CenteredRow(browser.AllTimeButton);
        allTimesRow.Add(UiRect.Along(Anchor.Center, 64).Floating());
        FillContainer(browser).Object.Get<Column>()!.Padding = new(0, 0, 0, RowHeight + Gap);
        browser.Object.Add(rankings);
        browser.Object.Add(pages);
        browser.Object.Add(allTimesRow);
        return browser;
    }

    /// <summary>Adds a list of maps to a container, with buttons below it.</summary>
    static T FillContainer<T>(T container, params UiElement[] buttons) where T : WorkshopContainer
    {
        container.Gallery = new() { Container = UiKit.List() };
        container.LoadingObject = new("loading", active: false) { UiRect.Fill().Floating(), new Row { Align = Anchor.Center }, UiKit.Spinner().Object };
        SceneObject list = new SceneObject("maps") { new Column(), container.Gallery, container.Gallery.Container.Parent!, container.LoadingObject }.Growing();
        var root = new SceneObject($"{container.GroupType}", active: false) { UiRect.Fill(), container, new Column { Spacing = Gap }, list };
        if (buttons.Length > 0)
            root.Add(UiKit.Footer(buttons));
        return container;
    }
}
