using Mirevale.Core.DebugDrawing;

namespace Mirevale.DevTools;

/// <summary>Shows the lines of a frame together in the upper part of the window.</summary>
[Order(1000)]
public class DebugManager : Component
{
    const int MaxLines = 30;

    readonly List<string> _debugTextList = [];

    /// <summary>For this frame. The 31st line and all after it are dropped.</summary>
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
