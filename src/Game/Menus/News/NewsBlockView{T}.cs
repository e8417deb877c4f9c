using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public abstract class NewsBlockView<T> : NewsBlockView where T : NewsBlockDescription
{
    protected T Description { get; private set; }

    public override void Init(NewsBlockDescription description)
    {
        Description = (T)description;
        Init();
    }

    protected abstract void Init();
}
