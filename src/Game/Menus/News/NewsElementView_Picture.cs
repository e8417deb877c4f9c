namespace Mirevale.Menus.News;

/// <summary>A picture, whether it moves or not, and what is said about it.</summary>
public abstract class NewsElementView_Picture : NewsElementView
{
    const float Height = 156;

    public Label CaptionText;

    protected override void OnInit()
    {
        CaptionText.Text = RichText.Escape(Description.Caption);
        CaptionText.Object.Active = Description.Caption != "";
        Load(Description.Url ?? "");
    }

    protected abstract void Load(string url);

    /// <summary>In a frame.</summary>
    protected SceneObject Framed(SceneObject picture)
    {
        (LayoutElement, CaptionText) = (new(0), Make.Small().Centered());
        picture.Add(UiRect.Fill(4));
        return new("framed")
        {
            this, LayoutElement, new Column { Spacing = 4 }, new SceneObject("frame") { new LayoutSize(height: Height), Make.Plate("card"), picture }, CaptionText.Object,
        };
    }

    /// <summary>As large as its block.</summary>
    protected SceneObject Whole(SceneObject picture)
    {
        (LayoutElement, CaptionText) = (new(0), Make.Small());
        return new("whole") { this, LayoutElement, picture, CaptionText.Object };
    }

    /// <summary>In the middle, while the picture comes.</summary>
    protected static SceneObject Waiting(SceneObject spinner) => new("waiting") { new Row { Align = Spot.Center }, spinner };
}
