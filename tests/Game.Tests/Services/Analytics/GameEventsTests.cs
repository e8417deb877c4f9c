using System.Reflection;
using Mirevale.Services.Analytics;

namespace Mirevale.Tests.Services.Analytics;

public class GameEventsTests
{
    /// <summary>Records all events a listener receives.</summary>
    public class RecordingListener : DispatchProxy
    {
        public string Name;
        public List<string> Calls;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            Calls.Add($"{Name}: {method!.Name}({string.Join(", ", arguments!)})");
            return null;
        }
    }

    [Fact]
    public void Events_reach_all_listeners_in_order()
    {
        var calls = new List<string>();
        var events = new GameEventsListenerComposite();
        events.AddListener(Listener("first"));
        events.AddListener(Listener("second"));

        foreach (MethodInfo method in typeof(IGameEventsListener).GetMethods())
        {
            calls.Clear();
            object?[] arguments = [.. method.GetParameters().Select(parameter => Sample(parameter.ParameterType))];
            method.Invoke(events, arguments);
            string call = $"{method.Name}({string.Join(", ", arguments)})";
            Assert.Equal([$"first: {call}", $"second: {call}"], calls);
        }

        IGameEventsListener Listener(string name)
        {
            IGameEventsListener listener = DispatchProxy.Create<IGameEventsListener, RecordingListener>();
            ((RecordingListener)listener).Name = name;
            ((RecordingListener)listener).Calls = calls;
            return listener;
        }
    }

    /// <summary>Returns a different value each time, to detect arguments in the wrong order.</summary>
    static object? Sample(Type type) =>
        type == typeof(string) ? $"{Guid.NewGuid()}"
        : type.IsPrimitive ? Convert.ChangeType(GameRandom.Shared.Next(1, 1000), type)
        : null;
}
