using Mirevale.Economy.Store.Sections;

namespace Mirevale.Menus.Store;

public abstract class StoreSectionDrawer<T> : StoreSectionDrawer where T : StoreSectionController
{
    protected T Controller => (T)ControllerBase;

    public override Type SectionControllerType => typeof(T);

    public override void InitFromBase(StoreScreen storeScreen, StoreSectionController controller)
    {
        base.InitFromBase(storeScreen, controller);
        OnInit();
    }

    protected abstract void OnInit();
}
