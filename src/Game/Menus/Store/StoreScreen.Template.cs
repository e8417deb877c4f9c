using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Store;

/// <summary>In an upright window the counters stand below the header, and sections are no higher than they look good.</summary>
public partial class StoreScreen
{
    const float CounterHeight = 48, MostHeight = 800, MostHeightAlone = 600;

    [Screen(typeof(StoreScreenData))]
    static SceneObject Screen()
    {
        var screen = new StoreScreen
        {
            HidesBanner = true,
            CloseButton = Make.CloseButton(), InfoButton = Make.IconButton("info"), Container = Make.HorizontalList(), Tabs = Make.Tabs(),
            UprightRoom = new("counters", active: false) { new LayoutSize(height: CounterHeight) },
        };
        SceneObject counters = Make.Currencies(), corner = Make.Row(counters, screen.InfoButton, screen.CloseButton);
        counters.Get<Row>()!.Spacing = corner.Get<Row>()!.Spacing = 20;
        counters.Add(new UiRect());
        counters.Add(new UprightPlace(UiRect.At(Anchor.TopRight, new(630, CounterHeight), new(0, -104)).Floating()));
        screen.StripSize = screen.Container.Parent!.Get<LayoutSize>()!;
        (screen.StripSize.Min, screen.StripSize.Flexible) = (new(0), 0);
        return Make.Page(screen, Make.Title("title.store"), corner, screen.UprightRoom, Make.Row(screen.Tabs), screen.Container);
    }
}
