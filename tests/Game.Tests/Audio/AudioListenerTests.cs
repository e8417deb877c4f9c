using Mirevale.Audio;

namespace Mirevale.Tests.Audio;

public class AudioListenerTests
{
    [Fact]
    public void Listener_follows_the_most_recent_target_until_it_is_popped()
    {
        Loop.Begin();
        using var log = new EngineLogRecorder();
        var listener = Assets.Get<Template>("Prefabs/Misc/AudioListenerManager")!.Create<AudioListenerManager>();
        SceneObject camera = Scenes.Active.Add(new SceneObject("Camera", position: new(3, 0)));
        SceneObject preview = Scenes.Active.Add(new SceneObject("Preview", position: new(70, 5)));

        listener.PopFollowTarget();
        Assert.Equal(["[AudioListenerManager] Can't pop! Count is 0"], log.Errors);

        listener.SetFollowTarget(camera);
        listener.PushFollowTarget(preview);
        Assert.Equal(preview.Position, GetListenerPosition());
        camera.Position = new(4, 0);
        listener.PopFollowTarget();
        Assert.Equal(new(4, 0), GetListenerPosition());
        camera.Destroy();
        Assert.Equal(new(4, 0), GetListenerPosition());

        static Vector2 GetListenerPosition()
        {
            Loop.Frame(1);
            return AudioOut.Listener;
        }
    }
}
