namespace Mirevale.Tests.Core.Events;

public class FollowTests
{
    class Follower : Component;

    [Fact]
    public void Who_follows_hears_of_changes_for_as_long_as_he_exists()
    {
        Loop.Begin();
        var calls = new List<string>();
        var health = new MReactiveProperty<int>(3);
        var hit = new Signal<Action<string>>();
        var follower = new Follower();
        Scenes.Active.Add(new SceneObject { follower });

        follower.Observe(health, (previous, next) => calls.Add($"{previous}>{next}"));
        follower.Observe(hit, calls.Add);
        health.Value = 2;
        hit.Handlers?.Invoke("hit");
        follower.Object.Destroy();
        health.Value = 1;

        Assert.Null(hit.Handlers);
        Assert.Equal(["3>3", "3>2", "hit"], calls);
    }
}
