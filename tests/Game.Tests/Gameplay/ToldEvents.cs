using System.Reflection;
using Mirevale.Services.Analytics;

namespace Mirevale.Tests.Gameplay;

/// <summary>Writes down what the game reports, as "OnLevelStart Level01".</summary>
public class ToldEvents : DispatchProxy
{
    readonly List<string> _lines = [];

    public static List<string> Listen()
    {
        IGameEventsListener listener = Create<IGameEventsListener, ToldEvents>();
        Game.GameEvents.AddListener(listener);
        return ((ToldEvents)(object)listener)._lines;
    }

    protected override object? Invoke(MethodInfo? method, object?[]? arguments)
    {
        _lines.Add(string.Join(' ', [method!.Name, .. arguments!]));
        return null;
    }
}
