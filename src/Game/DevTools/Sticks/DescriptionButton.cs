using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.DevTools.Sticks;

/// <summary>A button for selecting the description of a figure. It shows what the figure looks like.</summary>
public class DescriptionButton : SelectableButton
{
    const int PreviewSize = 160;   // pixels
    const float ViewSize = 0.7f;   // half the view height, in metres; the view starts at the top of the figure's head

    /// <summary>Where the figures stand while their preview images are rendered: far away from everything else, and from each other.</summary>
    static readonly Vector2 StudioOrigin = new(0, 5000), StudioOffset = new(100, 0);

    SceneObject? _studio;

    public Image PreviewImage;
    public Label Name;

    public void Show(StickDescription description)
    {
        var model = new StickRenderer();
        var camera = new Camera { Background = Color.Clear, Size = ViewSize, Target = (RenderTexture)PreviewImage.Texture! };
        _studio?.Destroy();
        _studio = Scenes.Active.Add(new("studio", StudioOrigin + Object.SiblingIndex * StudioOffset) { model, new SceneObject("camera") { camera } });
        model.CreateFromDescription(description);
        camera.Object.Position = new(model.Object.Position.X, model.Bounds.High.Y - ViewSize);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PreviewImage.Texture = Own(new RenderTexture(PreviewSize, PreviewSize));
    }

    [Template("DevTools/Sticks/DescriptionButton")]
    static SceneObject CreateButton()
    {
        var button = new DescriptionButton { CanvasGroup = new(), PreviewImage = UiKit.Picture(72), Name = UiKit.Caption().Centered() };
        SceneObject highlight = UiKit.SelectionHighlight();
        highlight.Active = true;
        highlight.Add(button.CanvasGroup);
        return UiKit.CardButton(button, highlight, button.PreviewImage, button.Name).Object;
    }
}
