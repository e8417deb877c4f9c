using Mirevale.Editor.Tools;

namespace Mirevale.Editor;

/// <summary>Shortcuts, and the arrows that move what is selected.</summary>
public partial class MapEditor
{
    const float Step = 0.5f, SmallStep = 0.1f;

    /// <summary>Before a held arrow goes on, and between its steps, in seconds.</summary>
    const double RepeatDelay = 0.35, RepeatTime = 0.05;

    static readonly (Key Key, Vector2 Way)[] Arrows = [(Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY)];

    /// <summary>From the press of an arrow to the release of the last: one step of undo, however far it goes.</summary>
    TransformDrag? _nudge;
    Vector2 _nudged;
    double _nextNudge;

    void TickKeys()
    {
        foreach (EditorShortcut shortcut in EditorShortcuts.All.shortcuts)
            if (shortcut.IsPressed)
                Do(shortcut.command);
        if (HasSelectedObjects && _drag == null)
            TickArrows();
    }

    void TickArrows()
    {
        bool isPressed = Array.Exists(Arrows, static arrow => Input.Pressed(arrow.Key));
        if (isPressed && _nudge == null)
            (_nudge, _nudged) = (new(SelectedObjects.List, GetSelectedObjectsBounds(), SelectedObjects[0]), default);
        if (_nudge == null)
            return;
        if (!Array.Exists(Arrows, static arrow => Input.Held(arrow.Key)))
        {
            Register(_nudge.ToCommand());
            _nudge = null;
        }
        else if (isPressed || Clock.RealNow >= _nextNudge)
        {
            _nextNudge = Clock.RealNow + (isPressed ? RepeatDelay : RepeatTime);
            foreach ((Key key, Vector2 way) in Arrows)
                if (Input.Held(key))
                    _nudged += way * (EditorShortcut.IsShiftHeld ? SmallStep : Step);
            _nudge.MoveFreely(_nudged);
        }
    }
}
