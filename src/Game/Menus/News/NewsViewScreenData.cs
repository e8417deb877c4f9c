using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public class NewsViewScreenData : IContainerData
{
    public NewsEntryDescription Description;
}
