namespace Mirevale.Tests.Core.Pools;

public class PoolManagerTests
{
    class Dust : EnginePoolObject;

    class Spark : EnginePoolObject;

    static PoolManager<string, EnginePoolObject> CreateManager(params EnginePoolObject[] free)
    {
        var manager = new PoolManager<string, EnginePoolObject>(32);
        foreach (EnginePoolObject obj in free)
            manager.Push(obj.Group, obj);
        return manager;
    }

    static T Create<T>(string name) where T : EnginePoolObject, new()
    {
        var obj = new T();
        Scenes.Active.Add(new SceneObject(name) { obj });
        return obj;
    }

    [Fact]
    public void Objects_are_found_by_group_type_or_condition_oldest_first()
    {
        Loop.Begin();
        Dust a = Create<Dust>("small"), b = Create<Dust>("small"), c = Create<Dust>("large"), d = Create<Dust>("large");
        Spark spark = Create<Spark>("small");
        PoolManager<string, EnginePoolObject> manager = CreateManager(a, spark, b, c, d, a);

        Assert.Null(manager.Pop<Spark>("large"));
        Assert.Same(spark, manager.Pop<Spark>("small"));
        Assert.Null(manager.Pop<Spark>());
        Assert.Null(manager.Pop<EnginePoolObject>());
        Assert.Same(c, manager.Pop<Dust>(dust => dust.Group == "large"));
        Assert.Same(a, manager.Pop<Dust>());
        Assert.Same(b, manager.Pop<EnginePoolObject>("small"));
        Assert.False(manager.Contains("small"));
        manager.Clear();
        Assert.Null(manager.Pop<Dust>(_ => true));
    }

    [Fact]
    public void A_full_pool_destroys_returned_objects()
    {
        Loop.Begin();
        using var log = new EngineLogRecorder();
        EnginePoolObject[] free = [.. Enumerable.Range(0, 32).Select(i => Create<Dust>($"{i}"))];

        PoolManager<string, EnginePoolObject> manager = CreateManager(free);

        Assert.Equal((31, 30), (manager.InstanceCount, Array.FindLastIndex(free, obj => obj.Exists())));
        Assert.Equal(["Failed push!"], log.Infos);
    }

    [Fact]
    public void Returned_effects_are_reused()
    {
        Loop.Begin();
        Templates.Add("Tests/Dust", () => new("dust") { new Dust() });
        Template template = Assets.Get<Template>("Tests/Dust")!;
        EnginePoolManager pool = EnginePoolManager.instance;

        Dust dust = pool.PopOrCreate<Dust>(template, new(1, 2), 30);
        Assert.Equal((new Vector2(1, 2), Scenes.Persistent), (dust.Object.Position, dust.Object.Scene));
        dust.Push();
        Assert.False(dust.Object.Active);

        Assert.Same(dust, pool.PopOrCreate<Dust>(template, new(3, 4)));
        Assert.Equal((true, new Vector2(3, 4), 0f), (dust.Object.Active, dust.Object.Position, dust.Object.Angle));
        Assert.NotSame(dust, pool.PopOrCreate<Dust>(template));
    }
}
