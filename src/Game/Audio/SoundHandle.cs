namespace Korvo.Audio;

/// <summary>What is held of a sound by whoever started it. Once the sound has ended this does nothing more: its player then plays for somebody else.</summary>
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

    /// <summary>Goes along with it from now on, and ends with it.</summary>
    public void AttachToTransform(SceneObject transform)
    {
        if (IsPlaying)
            _player.AttachToTransform(transform);
    }
}
