namespace Mirevale.Tests.Core.Events;

public class EventSubscriptionsTests
{
    class Subscriber : Component;

    [Fact]
    public void Subscriptions_end_when_the_component_is_destroyed()
    {
        Loop.Begin();
        var calls = new List<string>();
        var health = new MReactiveProperty<int>(3);
        var hit = new Signal<Action<string>>();
        var subscriber = new Subscriber();
        Scenes.Active.Add(new SceneObject { subscriber });

        subscriber.Observe(health, (previous, next) => calls.Add($"{previous}>{next}"));
        subscriber.Observe(hit, calls.Add);
        health.Value = 2;
        hit.Handlers?.Invoke("hit");
        subscriber.Object.Destroy();
        health.Value = 1;

        Assert.Null(hit.Handlers);
        Assert.Equal(["3>3", "3>2", "hit"], calls);
    }
}
