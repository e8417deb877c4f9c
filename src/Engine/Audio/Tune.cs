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
        foreach (Track track in Tracks)
            foreach ((float at, float held, string tone) in track.TonesIn(sum.Length / (beat * AudioOut.Rate)))
                foreach (Layer layer in Instruments[track.Instrument])
                    Add(layer.Bake(dice, Track.PitchOf(tone) * pitch, held * beat), sum, Layer.FramesIn(at * beat + layer.At), track.Gain);
        return sum;
    }
}
