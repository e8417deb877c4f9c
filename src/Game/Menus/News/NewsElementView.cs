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
        bool hasLink = App.IsWebAddress(Description.Link);   // anything else could be a file on this computer
        button.CanvasGroup!.BlocksPointer = hasLink;
        if (hasLink)
            button.OnClickEvent += () => App.OpenRequests.Add(Description.Link!);
    }
}
