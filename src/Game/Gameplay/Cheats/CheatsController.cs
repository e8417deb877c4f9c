using Mirevale.Core.DebugDrawing;
using Mirevale.Economy.Requirements;

namespace Mirevale.Gameplay.Cheats;

/// <summary>Applies cheats in the current level: draws the frame rate and hitboxes, and adds drag when gravity is off. Other systems read <see cref="Current"/> themselves.</summary>
public class CheatsController : Component
{
    /// <summary>The number of uses displayed for gadgets that never run out.</summary>
    public const int FancyNumber = 999;

    /// <summary>The fraction of their speed that players lose per second when gravity is off. Without it, a jump would never end.</summary>
    const float AirDrag = 0.5f;

    /// <summary>The line width of hitboxes in metres, at normal zoom. Scales with the zoom, so the lines always look equally thick.</summary>
    const float LineWidth = 0.03f;

    static readonly CheatsData EmptyCheats = CheatsData.CreateClearNoCheats();

    /// <summary>The requirement for showing the cheats button in levels.</summary>
    public Requirement ShowInGameplayUIRequirement;

    public SceneObject FpsGroup;
    public Label FpsText;

    readonly List<IBounds> _bounds = [];
    int _frames, _lastMeasuredSecond, _lastMeasuredFPS;

    /// <summary>The active cheats, or neutral values if cheats are off. Also works before the save has been loaded, i.e. in a level started from the command line.</summary>
    public static CheatsData Current => Game.DataController?.GetCheats() is { Enabled: true } cheats ? cheats : EmptyCheats;

    protected override void OnFrame()
    {
        FpsGroup.Active = Current.ShowFPS;
        _frames++;
        if ((int)Clock.RealNow == _lastMeasuredSecond)
            return;
        (_lastMeasuredSecond, _lastMeasuredFPS, _frames) = ((int)Clock.RealNow, _frames, 0);
        FpsText.Text = $"FPS: {_lastMeasuredFPS}";
    }

    protected override void OnFixedStep()
    {
        if (!Current.Gravity)
            SController.PlayerFigure?.physicsController.LimbsRbAction(static body => body.Velocity *= 1 - AirDrag * Clock.Step);
    }

    protected override void OnLateFrame()
    {
        if (!Current.Hitboxes || ScreenManager.inst.IsSceneCovered)
            return;
        Scenes.All(_bounds);
        foreach (IBounds bounds in _bounds)
            Draw(bounds.GetBounds(), bounds.GetBoundsColor());
    }

    static void Draw(Box box, Color color) =>
        DebugDraw.World.Outline([box.Low, new(box.High.X, box.Low.Y), box.High, new(box.Low.X, box.High.Y)], color, LineWidth * Current.CameraSize);
}
