using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public abstract class NewsBlockView : Component
{
    public abstract void Init(NewsBlockDescription description);
}
