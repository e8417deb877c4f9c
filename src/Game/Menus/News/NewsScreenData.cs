using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public class NewsScreenData : IContainerData
{
    public IReadOnlyList<NewsEntryDescription> Entries = [];
}
