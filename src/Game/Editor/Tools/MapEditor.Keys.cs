using Mirevale.Editor.Tools;

namespace Mirevale.Editor;

/// <summary>Handles keyboard shortcuts, and moving the selection with the arrow keys.</summary>
public partial class MapEditor
{
    const float NudgeStep = 0.5f,   // metres the arrow keys move the selection
        SmallNudgeStep = 0.1f;   // metres, while Shift is held
    const double NudgeRepeatDelay = 0.35,   // seconds before a held arrow key starts to repeat
        NudgeRepeatInterval = 0.05;   // seconds

    static readonly (Key Key, Vector2 Direction)[] Arrows = [(Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY)];

    /// <summary>The current move with the arrow keys. Lasts until all of them are released, and becomes a single undo step.</summary>
    TransformDrag? _nudge;
    Vector2 _nudgeOffset;
    double _nextNudgeTime;

    void TickKeys()
    {
        foreach (EditorShortcut shortcut in EditorShortcuts.Instance.shortcuts)
            if (shortcut.IsPressed)
                Execute(shortcut.command);
        bool isPressed = Array.Exists(Arrows, static arrow => Input.Pressed(arrow.Key));
        if (isPressed && HasSelectedObjects)
            _nudge ??= new(SelectedObjects.List, GetSelectedObjectsBounds(), SelectedObjects[0]);
        if (!Array.Exists(Arrows, static arrow => Input.Held(arrow.Key)))
            FinishNudge();
        else if (_nudge != null && (isPressed || Clock.RealNow >= _nextNudgeTime))
            Nudge(_nudge, isPressed);
    }

    void Nudge(TransformDrag nudge, bool isFirst)
    {
        _nextNudgeTime = Clock.RealNow + (isFirst ? NudgeRepeatDelay : NudgeRepeatInterval);
        foreach ((Key key, Vector2 direction) in Arrows)
            if (Input.Held(key))
                _nudgeOffset += direction * (EditorShortcut.IsShiftHeld ? SmallNudgeStep : NudgeStep);
        nudge.MoveFreely(_nudgeOffset);
    }

    void FinishNudge()
    {
        if (_nudge is { HasChanged: true })
            Register(_nudge.ToCommand());
        (_nudge, _nudgeOffset) = (null, default);
    }
}
