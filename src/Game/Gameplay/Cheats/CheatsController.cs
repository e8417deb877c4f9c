using Mirevale.Core.DebugDrawing;
using Mirevale.Economy.Requirements;

namespace Mirevale.Gameplay.Cheats;

/// <summary>The cheats of the running level. It counts the frames and draws the hit boxes; whatever else a cheat changes asks <see cref="Current"/>.</summary>
public class CheatsController : Component
{
    /// <summary>The uses of a gadget that never runs out.</summary>
    public const int FancyNumber = 999;

    /// <summary>The share of his speed that air takes from the player in a second without gravity, or his jump would never end.</summary>
    const float AirDrag = 0.5f;

    /// <summary>Of the hit boxes' lines, in metres. From further away they are as much thicker.</summary>
    const float LineWidth = 0.03f;

    static readonly CheatsData EmptyCheats = CheatsData.CreateClearNoCheats();

    /// <summary>Until it is met no level offers cheats.</summary>
    public Requirement ShowInGameplayUIRequirement;

    public SceneObject FpsGroup;
    public Label FpsText;

    readonly List<IBounds> _bounds = [];
    int _frames, _lastMeasuredSecond, _lastMeasuredFPS;

    /// <summary>What is in force: all neutral unless the player switched his cheats on. A level that the command line names stands before the save is read.</summary>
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
            SController.Played?.physicsController.LimbsRbAction(static body => body.Velocity *= 1 - AirDrag * Clock.Step);
    }

    protected override void OnLateFrame()
    {
        if (!Current.Hitboxes || ScreenManager.inst.IsCovered)
            return;
        Scenes.All(_bounds);
        foreach (IBounds each in _bounds)
            Draw(each.GetBounds(), each.GetBoundsColor());
    }

    static void Draw(Box box, Color color) =>
        DebugDraw.World.Outline([box.Low, new(box.High.X, box.Low.Y), box.High, new(box.Low.X, box.High.Y)], color, LineWidth * Current.CameraSize);
}
