using Mirevale.Unused;

namespace Mirevale.Tests.Core.Singletons;

public class SingletonTests
{
    static readonly List<string> Calls = [];

    class Service : Singleton<Service>
    {
        public override void Init() => Calls.Add("init");

        public override void Shutdown() => Calls.Add("shutdown");
    }

    class Packaged : SingletonFromResources<Packaged>;

    public SingletonTests() => Calls.Clear();

    [Fact]
    public void There_is_no_instance_between_a_shutdown_and_a_reset()
    {
        Loop.Begin();
        using var log = new EngineLogRecorder();

        Assert.False(Service.hasInstanceSafe);
        Assert.Equal("[Singleton] Service", Service.inst!.Object.Name);
        Assert.Same(Scenes.Persistent, Service.inst.Object.Scene);
        Service.inst.Object.Destroy();

        Assert.Null(Service.inst);
        Assert.Equal([$"[Singleton] Instance '{typeof(Service).FullName}' already destroyed. Returning null."], log.Infos);
        SingletonHolder.OnGameReset();
        Assert.NotNull(Service.inst);
        Loop.Frame(1);
        Assert.True(Service.hasInstanceSafe);
        Assert.Equal(["init", "shutdown", "init"], Calls);
    }

    [Fact]
    public void The_instance_is_shut_down_when_the_game_quits()
    {
        using (Play.Start())
            Assert.NotNull(Service.inst);

        Assert.Null(Service.inst);
        Assert.Equal(["init", "shutdown"], Calls);
        Loop.Begin();
        Assert.NotNull(Service.inst);
    }

    [Fact]
    public void A_second_instance_is_destroyed()
    {
        Loop.Begin();
        SceneObject first = Scenes.Active.Add(new SceneObject { new Service() });
        SceneObject second = Scenes.Active.Add(new SceneObject { new Service() });

        Service.InitIfNeeded(first.Get<Service>());
        Service.InitIfNeeded(second.Get<Service>());

        Assert.Same(first.Get<Service>(), Service.inst);
        Assert.False(second.Exists());
        Assert.Equal(["init"], Calls);
    }

    [Fact]
    public void The_instance_can_be_created_from_a_template()
    {
        Loop.Begin();
        using var log = new EngineLogRecorder();

        Assert.Null(Packaged.inst);
        Assert.Equal("Unable to load singleton of type Packaged", log.Errors.Last());
        Templates.Add("Packaged", () => new SceneObject { new Packaged(), new SceneObject("lamp") });
        Assert.NotNull(Packaged.inst!.FindChild("lamp"));
    }
}
