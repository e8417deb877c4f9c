using Mirevale.Audio;

namespace Mirevale.Tests.Audio;

public class AudioListenerTests
{
    [Fact]
    public void The_listener_follows_what_was_pushed_last_and_goes_back_when_it_is_popped()
    {
        Loop.Begin();
        using var log = new EngineLines();
        var listener = Assets.Get<Template>("Prefabs/Misc/AudioListenerManager")!.Create<AudioListenerManager>();
        SceneObject camera = Scenes.Active.Add(new SceneObject("Camera", at: new(3, 0)));
        SceneObject preview = Scenes.Active.Add(new SceneObject("Preview", at: new(70, 5)));

        listener.PopFollowTarget();
        Assert.Equal(["[AudioListenerManager] Can't pop! Count is 0"], log.Errors);

        listener.SetFollowTarget(camera);
        listener.PushFollowTarget(preview);
        Assert.Equal(preview.Position, Heard());
        camera.Position = new(4, 0);
        listener.PopFollowTarget();
        Assert.Equal(new(4, 0), Heard());
        camera.Destroy();
        Assert.Equal(new(4, 0), Heard());

        static Vector2 Heard()
        {
            Loop.Frame(1);
            return AudioOut.Listener;
        }
    }
}
