using Mirevale.Economy.Store.Sections;

namespace Mirevale.Menus.Store;

/// <summary>Shows one section of the store.</summary>
public abstract class StoreSectionDrawer : Component
{
    public UiRect Root;

    protected StoreScreen StoreScreen { get; private set; }
    protected StoreSectionController ControllerBase { get; private set; }

    public StoreSectionType SectionType => ControllerBase.BaseDescription.Type;

    /// <summary>Whose sections it draws.</summary>
    public abstract Type SectionControllerType { get; }

    public virtual void InitFromBase(StoreScreen storeScreen, StoreSectionController controller) => (StoreScreen, ControllerBase) = (storeScreen, controller);

    /// <summary>Every frame while the store is open.</summary>
    public virtual void Tick()
    {
    }
}
