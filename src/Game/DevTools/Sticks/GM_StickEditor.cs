using Mirevale.Core.Modes;
using Mirevale.Effects.Styles;
using Mirevale.Services.Analytics;
using Mirevale.Stick.Built;
using Mirevale.Stick.Built.Descriptions;

namespace Mirevale.DevTools.Sticks;

/// <summary>Shows described figures: their limbs laid out, and the whole, which runs to and fro on its own feet. What is changed in a file is seen at once. One looks around by pulling at the view, and a tap leads back to him.</summary>
public class GM_StickEditor : GameMode, IValidatable
{
    /// <summary>So far to either side he runs.</summary>
    const float RunDistance = 16;

    public StickEditorUI UI;
    public Camera Camera;
    public PanAndZoom CameraPanAndZoom;
    public RunnerFollower Companion;

    /// <summary>Where those stand whom he can follow.</summary>
    public SceneObject Stand;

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
        UI.Mirror.Changed = Turn;
        UI.Descriptions.OnButtonSelected += (_, _) => Open();
        UI.Init(_files);
        Vector2 initialPosition = Camera.Object.LocalPosition;
        CameraPanAndZoom.onTap += _ => Camera.Object.LocalPosition = initialPosition;
    }

    public override void Tick()
    {
        CameraPanAndZoom.Tick(Camera);
        if (File.Refresh())
            Open();
        if (Stick is null)
            return;
        (Stick.FromAnimation, Stick.WorldSpace, Stand.Flipped) = (UI.FromAnimation.On, UI.WorldSpace.On, Stick.Mirror);
        (Stick.SaController.Object.Active, Stick.Renderer.Object.Active) = (Stick.FromAnimation, !Stick.FromAnimation);
        float x = Companion.Runner!.Position.X;
        if (MathF.Abs(x) > RunDistance)
            UI.Mirror.On = x > 0;
    }

    public IEnumerable<string> Validate()
    {
        foreach (string path in StickDescription.Paths)
            if (StickDescription.Read(Assets.Get<TextAsset>(path)!, out string error) is null)
                yield return error;
    }

    /// <summary>After a mistake the figures stay as they were.</summary>
    void Open()
    {
        UI.ErrorText.Text = RichText.Escape(File.Error);
        if (File.Description is not { } description)
            return;
        ((DescriptionButton)UI.Descriptions.CurrentButton).Show(description);
        ArrangeLimbs(description);
        BuildStick(description);
    }

    /// <summary>Limbs without a point of their own stay where they hang.</summary>
    void ArrangeLimbs(StickDescription description)
    {
        foreach (StickRendererLimb limb in _stickRenderer?.Limbs ?? [])
            limb.Object.Destroy();
        _stickRenderer?.Object.Destroy();
        _stickRenderer = new();
        Companion.Object.Add(new SceneObject("limbs") { _stickRenderer });
        _stickRenderer.CreateFromDescription(description);
        foreach (StickRendererLimb limb in _stickRenderer.Limbs)
        {
            if (_limbPoints.Find(point => point.Object.Name == limb.Id) is not { } point)
                continue;
            limb.Object.SetParent(point.Object);
            limb.Object.LocalPosition = default;
        }
    }

    /// <summary>He begins where the former one was.</summary>
    void BuildStick(StickDescription description)
    {
        Stick?.Object.Destroy();
        Stand.DestroyAllChildren();
        Stick = Assets.Get<Template>("Prefabs/Stick/Built")!.Create<StickController>();
        Stick.Object.Position = Companion.Object.Position;
        Stick.CreateFromDescription(description);
        Stick.SaController.Object.SetParent(Stand, keepWorldTransform: false);
        Stick.Renderer.Object.SetParent(Stand, keepWorldTransform: false);
        Stick.SaController.PlayRunAnimation(1);
        Companion.Runner = Stick.Physics.Limbs[0].Object;
        Turn(UI.Mirror.On);
    }

    void Turn(bool toLeft)
    {
        if (toLeft)
            Stick?.SetOrientationLeft();
        else
            Stick?.SetOrientationRight();
    }
}
