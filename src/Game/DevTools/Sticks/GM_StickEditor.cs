using Mirevale.Core.Modes;
using Mirevale.Effects.Styles;
using Mirevale.Services.Analytics;
using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.DevTools.Sticks;

/// <summary>Previews figures built from descriptions, both laid out limb by limb and running back and forth. Changes to the description files are visible immediately.</summary>
public class GM_StickEditor : GameMode, IValidatable
{
    const float RunDistance = 16;   // metres to either side

    public StickEditorUI UI;
    public Camera Camera;
    public PanAndZoom CameraPanAndZoom;
    public RunnerFollower Follower;

    /// <summary>The parent of the models the running figure can copy.</summary>
    public SceneObject ModelRoot;

    readonly List<StickEditorLimbPoint> _limbPoints = [];
    DescriptionFile[] _files;
    StickRenderer? _stickRenderer;

    public StickController? Stick { get; private set; }

    DescriptionFile File => _files[UI.Descriptions.CurrentButtonIndex];

    public override async Task Init()
    {
        await base.Init();
        Game.Analytics.SetScreen(GameScreenType.StickEditor);
        StyleManager.Instance.SetGlobalStyle();
        Scenes.All(_limbPoints);
        _files = [.. StickDescription.Paths.Select(static path => new DescriptionFile(path))];
        foreach (DescriptionFile file in _files)
            file.Refresh();
        UI.Mirror.Changed = TurnStick;
        UI.Descriptions.OnButtonSelected += (_, _) => Open();
        UI.Init(_files);
        Vector2 initialPosition = Camera.Object.LocalPosition;
        CameraPanAndZoom.onTap += _ => Camera.Object.LocalPosition = initialPosition;   // taps return to the running figure
    }

    public override void Tick()
    {
        CameraPanAndZoom.Tick(Camera);
        if (File.Refresh())
            Open();
        if (Stick is null)
            return;
        (Stick.FromAnimation, Stick.WorldSpace, ModelRoot.Flipped) = (UI.FromAnimation.IsOn, UI.WorldSpace.IsOn, Stick.Mirror);
        (Stick.SaController.Object.Active, Stick.Renderer.Object.Active) = (Stick.FromAnimation, !Stick.FromAnimation);
        float x = Follower.Runner!.Position.X;
        if (MathF.Abs(x) > RunDistance)
            UI.Mirror.IsOn = x > 0;
    }

    public IEnumerable<string> Validate()
    {
        foreach (string path in StickDescription.Paths)
            if (StickDescription.Read(Assets.Get<TextAsset>(path)!, out string error) is null)
                yield return error;
    }

    /// <summary>Shows the selected description. If it is invalid, the previous figures stay visible.</summary>
    void Open()
    {
        UI.ErrorText.Text = RichText.Escape(File.Error);
        if (File.Description is not { } description)
            return;
        ((DescriptionButton)UI.Descriptions.CurrentButton).Show(description);
        ArrangeLimbs(description);
        BuildStick(description);
    }

    /// <summary>Lays out the limbs at their <see cref="StickEditorLimbPoint"/>. Limbs without one stay where they are.</summary>
    void ArrangeLimbs(StickDescription description)
    {
        foreach (StickRendererLimb limb in _stickRenderer?.Limbs ?? [])
            limb.Object.Destroy();
        _stickRenderer?.Object.Destroy();
        _stickRenderer = new();
        Follower.Object.Add(new SceneObject("limbs") { _stickRenderer });
        _stickRenderer.CreateFromDescription(description);
        foreach (StickRendererLimb limb in _stickRenderer.Limbs)
        {
            if (_limbPoints.Find(point => point.Object.Name == limb.Id) is not { } point)
                continue;
            limb.Object.SetParent(point.Object);
            limb.Object.LocalPosition = default;
        }
    }

    /// <summary>Replaces the running figure with a new one at the same position.</summary>
    void BuildStick(StickDescription description)
    {
        Stick?.Object.Destroy();
        ModelRoot.DestroyAllChildren();
        Stick = Assets.Get<Template>("Prefabs/Stick/Built")!.Create<StickController>();
        Stick.Object.Position = Follower.Object.Position;
        Stick.CreateFromDescription(description);
        Stick.SaController.Object.SetParent(ModelRoot, keepWorldTransform: false);
        Stick.Renderer.Object.SetParent(ModelRoot, keepWorldTransform: false);
        Stick.SaController.PlayRunAnimation(1);
        Follower.Runner = Stick.Physics.Limbs[0].Object;
        TurnStick(UI.Mirror.IsOn);
    }

    void TurnStick(bool toLeft)
    {
        if (toLeft)
            Stick?.SetOrientationLeft();
        else
            Stick?.SetOrientationRight();
    }
}
