using System.Reflection;
using Mirevale.Services.Analytics;

namespace Mirevale.Tests.Gameplay;

/// <summary>Records the game's events as text, e.g. "OnLevelStart Level01".</summary>
public class GameEventRecorder : DispatchProxy
{
    readonly List<string> _lines = [];

    public static List<string> Start()
    {
        IGameEventsListener listener = Create<IGameEventsListener, GameEventRecorder>();
        Game.GameEvents.AddListener(listener);
        return ((GameEventRecorder)(object)listener)._lines;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        _lines.Add(string.Join(' ', [method!.Name, .. arguments!]));
        return null;
    }
}
