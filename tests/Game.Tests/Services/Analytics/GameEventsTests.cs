using System.Reflection;
using Mirevale.Services.Analytics;

namespace Mirevale.Tests.Services.Analytics;

public class GameEventsTests
{
    /// <summary>Notes who was told what.</summary>
    public class Witness : DispatchProxy
    {
        public string Name;
        public List<string> Notes;

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            Notes.Add($"{Name}: {method!.Name}({string.Join(", ", arguments!)})");
            return null;
        }
    }

    [Fact]
    public void Each_event_reaches_all_listeners_in_turn()
    {
        var notes = new List<string>();
        var events = new GameEventsListenerComposite();
        events.AddListener(Listener("first"));
        events.AddListener(Listener("second"));

        foreach (MethodInfo method in typeof(IGameEventsListener).GetMethods())
        {
            notes.Clear();
            object?[] arguments = [.. method.GetParameters().Select(parameter => Sample(parameter.ParameterType))];
            method.Invoke(events, arguments);
            string call = $"{method.Name}({string.Join(", ", arguments)})";
            Assert.Equal([$"first: {call}", $"second: {call}"], notes);
        }

        IGameEventsListener Listener(string name)
        {
            IGameEventsListener listener = DispatchProxy.Create<IGameEventsListener, Witness>();
            ((Witness)listener).Name = name;
            ((Witness)listener).Notes = notes;
            return listener;
        }
    }

    /// <summary>Texts and numbers differ each time, so that none is exchanged for another.</summary>
    static object? Sample(Type type) =>
        type == typeof(string) ? $"{Guid.NewGuid()}"
        : type.IsPrimitive ? Convert.ChangeType(GameRandom.Shared.Next(1, 1000), type)
        : null;
}
