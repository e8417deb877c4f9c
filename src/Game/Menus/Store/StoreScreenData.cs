using Mirevale.Economy.Store.Sections;

namespace Mirevale.Menus.Store;

public class StoreScreenData : IContainerData
{
    public StoreSectionType SectionToOpen;
    public Action? OnReadyAndOpening;
}
