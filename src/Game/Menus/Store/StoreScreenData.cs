using Mirevale.Economy.Store;

namespace Mirevale.Menus.Store;

public class StoreScreenData : IContainerData
{
    public StoreSectionType SectionToOpen;
    public Action? OnReadyAndOpening;
}
