using Mirevale.Economy.Store.Sections;

namespace Mirevale.Menus.Store;

/// <summary>Displays one type of store section.</summary>
public abstract class StoreSectionDrawer : Component
{
    public UiRect Root;

    protected StoreScreen StoreScreen { get; private set; }
    protected StoreSectionController ControllerBase { get; private set; }

    public StoreSectionType SectionType => ControllerBase.BaseDescription.Type;

    public abstract Type SectionControllerType { get; }   // the type of controller this drawer works with

    public virtual void InitFromBase(StoreScreen storeScreen, StoreSectionController controller) => (StoreScreen, ControllerBase) = (storeScreen, controller);

    /// <summary>Called every frame while the store is open.</summary>
    public virtual void Tick()
    {
    }
}
