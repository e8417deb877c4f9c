using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.DevTools.Sticks;

/// <summary>Chooses a described figure, and shows it.</summary>
public class DescriptionButton : SelectableButton
{
    /// <summary>Of the picture, in pixels.</summary>
    const int Side = 160;

    /// <summary>Half of what is seen of him, from the top of his head down.</summary>
    const float Reach = 0.7f;

    /// <summary>Far from all else, and from each other.</summary>
    static readonly Vector2 Studios = new(0, 5000), NextStudio = new(100, 0);

    SceneObject? _studio;

    public Image Picture;
    public Label Name;

    public void Show(StickDescription description)
    {
        var model = new StickRenderer();
        var camera = new Camera { Background = Color.Clear, Size = Reach, Target = (TargetTexture)Picture.Texture! };
        _studio?.Destroy();
        _studio = Scenes.Active.Add(new("studio", Studios + Object.SiblingIndex * NextStudio) { model, new SceneObject("camera") { camera } });
        model.CreateFromDescription(description);
        camera.Object.Position = new(model.Object.Position.X, model.Bounds.High.Y - Reach);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Picture.Texture = Own(new TargetTexture(Side, Side));
    }

    [Template("DevTools/Sticks/DescriptionButton")]
    static SceneObject Build()
    {
        var button = new DescriptionButton { CanvasGroup = new(), Picture = Make.Picture(72), Name = Make.Small().Centered() };
        SceneObject chosen = Make.Chosen();
        chosen.Active = true;
        chosen.Add(button.CanvasGroup);
        return Make.CardButton(button, chosen, button.Picture, button.Name).Object;
    }
}
