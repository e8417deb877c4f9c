using Mirevale.Ui.Layout;

namespace Mirevale.Menus.Store;

/// <summary>Lays out the screen. In portrait windows, the currency counters move below the header, and the sections have a maximum height.</summary>
public partial class StoreScreen
{
    const float CounterHeight = 48, MaxHeight = 800, MaxHeightOnOwnServer = 600;

    [Screen(typeof(StoreScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new StoreScreen
        {
            HidesAdBanner = true,
            CloseButton = UiKit.CloseButton(), InfoButton = UiKit.IconButton("info"), Container = UiKit.HorizontalList(), Tabs = UiKit.Tabs(),
            PortraitCountersSpace = new("counters", active: false) { new LayoutSize(height: CounterHeight) },
        };
        SceneObject counters = UiKit.CurrencyRow(), corner = UiKit.Row(counters, screen.InfoButton, screen.CloseButton);
        counters.Get<Row>()!.Spacing = corner.Get<Row>()!.Spacing = 20;
        counters.Add(new UiRect());
        counters.Add(new PortraitRect(UiRect.At(Anchor.TopRight, new(630, CounterHeight), new(0, -104)).Floating()));
        screen.SectionsSize = screen.Container.Parent!.Get<LayoutSize>()!;
        (screen.SectionsSize.Min, screen.SectionsSize.Flexible) = (new(0), 0);
        return UiKit.Page(screen, UiKit.Title("title.store"), corner, screen.PortraitCountersSpace, UiKit.Row(screen.Tabs), screen.Container);
    }
}
