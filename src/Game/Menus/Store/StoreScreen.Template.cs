namespace Mirevale.Menus.Store;

public partial class StoreScreen
{
    [Screen(typeof(StoreScreenData))]
    static SceneObject Screen()
    {
        var screen = new StoreScreen { CloseButton = Make.CloseButton(), InfoButton = Make.IconButton("info"), Container = Make.HorizontalList(), Tabs = Make.Tabs() };
        SceneObject corner = Make.Row([.. Make.EachCurrency(), screen.InfoButton, screen.CloseButton]);
        corner.Get<Row>()!.Spacing = 20;
        return Make.Page(screen, Make.Title("title.store"), corner, Make.Row(screen.Tabs), screen.Container);
    }
}
