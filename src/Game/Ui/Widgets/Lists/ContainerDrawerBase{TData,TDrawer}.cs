namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Draws each item of a list with its own drawer. Creates new drawers whenever the list is drawn.</summary>
public abstract class ContainerDrawerBase<TData, TDrawer> : ContainerDrawerBase where TDrawer : class, IContainerItemDrawer<TData>
{
    public readonly record struct ItemDrawEntry(TData Data, TDrawer Drawer);

    public Template DrawerTemplate;

    readonly List<ItemDrawEntry> _drawers = [];

    public IReadOnlyList<ItemDrawEntry> Drawers => _drawers;

    public override void Init() => OnInit();

    public void Draw(List<TData> items)
    {
        Clear();
        for (int i = 0; i < items.Count; i++)
        {
            var drawer = DrawerTemplate.Create<TDrawer>(Container.Object);
            drawer.Draw(items[i]);
            OnDrawItem(i, items[i], drawer);
            _drawers.Add(new(items[i], drawer));
        }
        OnDraw(items);
    }

    public void Clear()
    {
        foreach ((_, TDrawer drawer) in _drawers)
        {
            drawer.Dispose();
            drawer.RootObject.Destroy();
        }
        _drawers.Clear();
    }

    protected abstract void OnInit();

    protected abstract void OnDraw(List<TData> items);

    protected abstract void OnDrawItem(int index, TData item, TDrawer drawer);
}
