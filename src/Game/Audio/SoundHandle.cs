namespace Korvo.Audio;

/// <summary>Controls a playing sound. Does nothing once the sound has ended, because its <see cref="AudioPlayer"/> may already be playing another sound.</summary>
public readonly struct SoundHandle
{
    readonly AudioPlayer _player;
    readonly int _generation;

    internal SoundHandle(AudioPlayer player) => (_player, _generation) = (player, player.Generation);

    public bool IsPlaying => _player.Exists() && _player.Generation == _generation;

    public void Stop()
    {
        if (IsPlaying)
            _player.Stop(push: true);
    }

    public void Mute(bool mute)
    {
        if (IsPlaying)
            _player.Mute(mute);
    }

    /// <summary>Makes the sound follow an object and end when that object is destroyed.</summary>
    public void AttachToTransform(SceneObject transform)
    {
        if (IsPlaying)
            _player.AttachToTransform(transform);
    }
}
