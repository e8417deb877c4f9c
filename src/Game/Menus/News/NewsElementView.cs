using Mirevale.Economy.News;

namespace Mirevale.Menus.News;

public abstract class NewsElementView : Component
{
    public LayoutSize LayoutElement;

    protected NewsElementDescription Description { get; private set; }

    public void Init(NewsElementDescription description)
    {
        Description = description;
        LayoutElement.Flexible = description.FlexibleWidth;
        OnInit();
    }

    protected abstract void OnInit();

    protected void InitLink(MButton button)
    {
        button.CanvasGroup!.BlocksPointer = Description.Link != null;
        button.OnClickEvent += () => App.OpenRequests.Add(Description.Link!);
    }
}
