using Mirevale.Core.DebugDrawing;

namespace Mirevale.DevTools;

/// <summary>Collects debug text during a frame and displays it in the upper part of the window.</summary>
[Order(1000)]
public class DebugManager : Component
{
    const int MaxLines = 30;

    readonly List<string> _debugTextList = [];

    /// <summary>Displays a line for the current frame, unless there are already too many lines.</summary>
    public void DebugText(string text)
    {
        if (_debugTextList.Count < MaxLines)
            _debugTextList.Add(text);
    }

    protected override void OnLateFrame()
    {
        if (_debugTextList.Count == 0)
            return;
        MDraw.TextGUI(string.Join('\n', _debugTextList), App.Size * new Vector2(0.5f, 0.8f), Color.White, App.Size.Y * 0.05f, drawBackground: true);
        _debugTextList.Clear();
    }
}
