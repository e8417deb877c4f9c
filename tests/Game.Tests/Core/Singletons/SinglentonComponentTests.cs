namespace Mirevale.Tests.Core.Singletons;

public class SinglentonComponentTests
{
    class Service : SinglentonComponent<Service>;

    [Fact]
    public void The_instance_is_created_on_first_use()
    {
        Loop.Begin();
        using var log = new EngineLogRecorder();

        Assert.Null(Service.InstanceIfExist);
        Assert.Null(Scenes.FindObject("AutoSinglentons"));
        Service service = Service.instance;

        Assert.Same(service, Service.instance);
        Assert.Equal("AutoSinglentons/Service", service.Object.Path);
        Assert.Same(Scenes.Persistent, service.Object.Scene);
        Assert.Equal([$"Create singlenton : {typeof(Service).FullName}"], log.Infos);
    }

    [Fact]
    public void The_first_instance_wins()
    {
        Loop.Begin();
        using var log = new EngineLogRecorder();
        SceneObject first = Scenes.Active.Add(new SceneObject { new Service() });
        SceneObject second = Scenes.Active.Add(new SceneObject { new Service() });

        Assert.Equal(["More than one instance of SinglentonComponentService"], log.Errors);
        Assert.Same(first.Get<Service>(), Service.instance);
        first.Destroy();
        Assert.Same(second.Get<Service>(), Service.instance);
        second.Destroy();
        Assert.Null(Service.InstanceIfExist);
    }

    [Fact]
    public void A_clean_start_resets_the_instance()
    {
        Loop.Begin();
        Service before = Service.instance;
        Loop.Begin();

        Assert.NotSame(before, Service.instance);
    }
}
