using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.DevTools.Sticks;

/// <summary>A button that selects a figure's description and shows what the figure looks like.</summary>
public class DescriptionButton : SelectableButton
{
    const int PictureSize = 160;   // pixels
    const float ViewSize = 0.7f;   // half the view height in metres, from the top of the head down

    /// <summary>Where the figures for the pictures are: far away from everything else, and from each other.</summary>
    static readonly Vector2 StudioOrigin = new(0, 5000), StudioOffset = new(100, 0);

    SceneObject? _studio;

    public Image Picture;
    public Label Name;

    public void Show(StickDescription description)
    {
        var model = new StickRenderer();
        var camera = new Camera { Background = Color.Clear, Size = ViewSize, Target = (TargetTexture)Picture.Texture! };
        _studio?.Destroy();
        _studio = Scenes.Active.Add(new("studio", StudioOrigin + Object.SiblingIndex * StudioOffset) { model, new SceneObject("camera") { camera } });
        model.CreateFromDescription(description);
        camera.Object.Position = new(model.Object.Position.X, model.Bounds.High.Y - ViewSize);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Picture.Texture = Own(new TargetTexture(PictureSize, PictureSize));
    }

    [Template("DevTools/Sticks/DescriptionButton")]
    static SceneObject Build()
    {
        var button = new DescriptionButton { CanvasGroup = new(), Picture = UiKit.Picture(72), Name = UiKit.Caption().Centered() };
        SceneObject chosen = UiKit.SelectionHighlight();
        chosen.Active = true;
        chosen.Add(button.CanvasGroup);
        return UiKit.CardButton(button, chosen, button.Picture, button.Name).Object;
    }
}
