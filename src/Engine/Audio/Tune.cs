namespace Engine;

/// <summary>A piece of music written down as notes.</summary>
sealed class Tune : Recipe
{
    /// <summary>In a minute.</summary>
    public float Beats = 120;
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
            foreach ((float at, float held, string tone) in track.TonesIn(sum.Length / (beat * AudioOut.Rate)))
            {
                if (!tones.TryGetValue((track.Instrument, tone, held), out float[]? wave))
                    tones.Add((track.Instrument, tone, held), wave = Mix(Instruments[track.Instrument], dice, Track.PitchOf(tone) * pitch, held * beat));
                Add(wave, sum, Layer.FramesIn(at * beat), track.Gain);
            }
        return sum;
    }
}
