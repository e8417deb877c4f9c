namespace Mirevale.Tests.Core.Pools;

public class PoolTests
{
    const string Shard = "Tests/Shard", Trail = "Tests/Trail";

    static void Begin()
    {
        Loop.Begin();
        Templates.Add(Shard, () => new("shard", position: new(1, 2), angle: 30, scale: new(2)) { new PoolObjectBasic() });
        Templates.Add(Trail, () => new("trail") { new PoolObjectBasic { push_before_scene_change = true } });
        new Pool().Init();
    }

    static PoolObjectBasic Get(string path, SceneObject? parent = null) => Pool.Get<PoolObjectBasic>(path, parent);

    [Fact]
    public void The_latest_returned_object_is_reused_first()
    {
        Begin();
        PoolObject a = Get(Shard), b = Get(Shard);

        a.Push();
        b.Push();
        b.Push();
        Assert.False(b.Object.Active);

        Assert.Same(b, Get(Shard));
        Assert.True(b.Object.Active);
        Assert.Same(a, Get(Shard));
        Assert.NotSame(b, Get(Shard));
    }

    [Fact]
    public void Returned_objects_survive_their_scene()
    {
        using var content = new ContentFolder { ["Yard.scene"] = """{ "objects": [{ "name": "wall", "at": [5, 5], "turn": 90 }] }""" };
        Begin();
        Scenes.Load("Yard").Forget();
        Loop.Frame(2);
        SceneObject wall = Scenes.FindObject("wall")!;
        PoolObject shard = Get(Shard, wall), destroyed = Get(Shard, wall);
        Assert.Equal(new Vector2(1, 2), shard.Object.LocalPosition);

        shard.Push();
        Scenes.Unload("Yard").Forget();
        Loop.Frame(1);
        destroyed.Push();

        Assert.Same(shard, Get(Shard));
        Transform2D transform = shard.Object.LocalTransform;
        Assert.Equal((new Vector2(1, 2), 30f, new Vector2(2)), (transform.Position, transform.Angle, transform.Scale));
        Assert.Null(shard.Object.Parent);
        Assert.NotSame(destroyed, Get(Shard));
    }

    [Fact]
    public void Only_marked_objects_return_when_the_scene_changes()
    {
        Begin();
        new Pool().Init();
        PoolObject shard = Get(Shard), first = Get(Trail), destroyed = Get(Trail), last = Get(Trail);
        destroyed.Object.Destroy();

        Game.AnnounceSceneChange();

        Assert.Equal((true, false, false), (shard.Object.Active, first.Object.Active, last.Object.Active));
        Assert.Same(first, Get(Trail));
        Assert.Same(last, Get(Trail));
    }
}
