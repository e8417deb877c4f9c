using System.Numerics;

namespace Engine;

/// <summary>Plays one sound at a time, and stops when deactivated.</summary>
public sealed class AudioSource : Component
{
    /// <summary>How far a sound can be panned to one side. A full pan would be unpleasant on headphones.</summary>
    const float MaxPan = 0.6f;

    Voice? _voice;

    public Sound? Sound;
    public float Volume = 1;

    /// <summary>The playback speed, from -3 to 3 but not 0. Negative values play the sound backwards.</summary>
    public float Pitch = 1;
    public bool Loop, Mute;

    /// <summary>The name of the mixer group.</summary>
    public string Group = "Master";

    /// <summary>Whether the sound comes from the object's position: at full volume up to <see cref="Near"/>, fading to silence at <see cref="Far"/>.</summary>
    public bool Spatial;
    public float Near = 15, Far = 45;   // metres

    public bool IsPlaying => _voice?.Source == this;

    /// <summary>Plays the sound from the beginning, even if it is already playing.</summary>
    public void Play()
    {
        Stop();
        if (Sound is not null && this.Exists() && Enabled && Object.ActiveInScene)
            _voice = AudioOut.Start(this);
    }

    /// <summary>Waits until all sounds have been baked, then starts them on the same sample, so they stay in sync.</summary>
    public static async Task PlayTogether(params AudioSource[] sources)
    {
        await Task.WhenAll(sources.Select(static source => source.Sound?.Prepare() ?? Task.CompletedTask));
        AudioOut.Start(sources);
    }

    public void Stop()
    {
        if (IsPlaying)
            AudioOut.Stop(_voice!);
    }

    private protected override void OnActiveChanged(bool isActive)
    {
        if (!isActive)
            Stop();
    }

    /// <summary>The volume on the left and right. Spatial loops are silent while the game is paused.</summary>
    internal Vector2 Loudness
    {
        get
        {
            if (Mute || Loop && Spatial && Clock.IsPaused)
                return default;
            if (!Spatial)
                return new(Volume);
            Vector2 offset = Object.Position - AudioOut.Listener;
            float distance = offset.Length();
            float fade = distance <= Near ? 1 : distance >= Far ? 0 : (Far - distance) / (Far - Near);
            float pan = MaxPan * Math.Clamp(offset.X / MathF.Max(Near, 1), -1, 1);
            return Volume * fade * new Vector2(MathF.Min(1, 1 - pan), MathF.Min(1, 1 + pan));
        }
    }
}
