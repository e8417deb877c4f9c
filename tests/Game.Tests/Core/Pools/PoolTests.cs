namespace Mirevale.Tests.Core.Pools;

public class PoolTests
{
    const string Shard = "Tests/Shard", Trail = "Tests/Trail";

    static void Begin()
    {
        Loop.Begin();
        Templates.Add(Shard, () => new("shard", at: new(1, 2), turn: 30, scale: new(2)) { new PoolObjectBasic() });
        Templates.Add(Trail, () => new("trail") { new PoolObjectBasic { push_before_scene_change = true } });
        new Pool().Init();
    }

    static PoolObjectBasic Get(string path, SceneObject? parent = null) => Pool.Get<PoolObjectBasic>(path, parent);

    [Fact]
    public void The_object_returned_last_is_handed_out_first()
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
    public void A_returned_object_survives_the_scene_it_was_in()
    {
        using var content = new ContentFolder { ["Yard.scene"] = """{ "objects": [{ "name": "wall", "at": [5, 5], "turn": 90 }] }""" };
        Begin();
        Scenes.Load("Yard").Forget();
        Loop.Frame(2);
        SceneObject wall = Scenes.FindObject("wall")!;
        PoolObject shard = Get(Shard, wall), lost = Get(Shard, wall);
        Assert.Equal(new Vector2(1, 2), shard.Object.LocalPosition);

        shard.Push();
        Scenes.Unload("Yard").Forget();
        Loop.Frame(1);
        lost.Push();

        Assert.Same(shard, Get(Shard));
        Transform2D place = shard.Object.LocalTransform;
        Assert.Equal((new Vector2(1, 2), 30f, new Vector2(2)), (place.Position, place.Angle, place.Scale));
        Assert.Null(shard.Object.Parent);
        Assert.NotSame(lost, Get(Shard));
    }

    [Fact]
    public void Only_marked_objects_return_when_the_scene_changes()
    {
        Begin();
        new Pool().Init();
        PoolObject shard = Get(Shard), first = Get(Trail), lost = Get(Trail), last = Get(Trail);
        lost.Object.Destroy();

        Game.AnnounceSceneChange();

        Assert.Equal((true, false, false), (shard.Object.Active, first.Object.Active, last.Object.Active));
        Assert.Same(first, Get(Trail));
        Assert.Same(last, Get(Trail));
    }
}
