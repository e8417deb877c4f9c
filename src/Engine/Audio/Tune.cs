namespace Engine;

/// <summary>A piece of music written down as notes.</summary>
sealed class Tune : Recipe
{
    /// <summary>In a minute.</summary>
    public float Beats = 120;

    /// <summary>Where the second half of a beat begins: 0.5 is straight, and 0.67 swings.</summary>
    public float Swing = 0.5f;
    public Dictionary<string, Layer[]> Instruments = [];

    /// <summary>They begin together. The longest says how long the piece is; the others start over until then.</summary>
    public Track[] Tracks = [];

    public override int Frames => Layer.FramesIn(Tracks.Max(t => t.Length) * 60 / Beats);

    protected override float[] Mix(Random dice, float pitch)
    {
        float beat = 60 / Beats;
        float[] sum = new float[Frames];
        var tones = new Dictionary<(string, string, float), float[]>();
        foreach (Track track in Tracks)
            foreach ((float at, float held, string tone, float gain) in track.TonesIn(sum.Length / (beat * AudioOut.Rate)))
            {
                if (!tones.TryGetValue((track.Instrument, tone, held), out float[]? wave))
                    tones.Add((track.Instrument, tone, held), wave = Mix(Instruments[track.Instrument], dice, Track.PitchOf(tone) * pitch, held * beat));
                Add(wave, sum, Layer.FramesIn(Swung(at) * beat), gain);
            }
        return sum;
    }

    /// <summary>When it really comes, in beats like its place in the notes.</summary>
    float Swung(float at)
    {
        float beat = MathF.Floor(at + 0.001f), part = at - beat;   // sums of thirds miss the beat by a hair
        return beat + (part < 0.5f ? part * 2 * Swing : 1 - (1 - part) * 2 * (1 - Swing));
    }
}
