using System.Numerics;

namespace Engine;

/// <summary>Plays one sound at a time, from its object's place if it is spatial. Falls silent when it is switched off.</summary>
public sealed class AudioSource : Component
{
    /// <summary>How far a sound can move into one ear; all the way would be unpleasant with headphones.</summary>
    const float MaxPan = 0.6f;

    Voice? _voice;

    public Sound? Sound;
    public float Volume = 1;

    /// <summary>-3 to 3, not 0; below 0 it plays backwards.</summary>
    public float Pitch = 1;
    public bool Loop, Mute;

    /// <summary>By its name in the mixer.</summary>
    public string Group = "Master";

    /// <summary>At full volume up to Near, then fading to silence at Far.</summary>
    public bool Spatial;
    public float Near = 15, Far = 45;

    public bool IsPlaying => _voice?.Source == this;

    /// <summary>From the beginning, even if it is playing.</summary>
    public void Play()
    {
        Stop();
        if (Sound is not null && this.Exists() && Enabled && Object.ActiveInScene)
            _voice = AudioOut.Start(this);
    }

    /// <summary>Once all of them are baked they begin in the same moment, and stay in step.</summary>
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

    private protected override void OnActiveChanged(bool on)
    {
        if (!on)
            Stop();
    }

    /// <summary>On the left and on the right. What runs in the world rests in a pause.</summary>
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
