namespace Engine;

/// <summary>A piece of music, described by its notes.</summary>
sealed class Tune : SoundRecipe
{
    public float Beats = 120;   // per minute

    /// <summary>Where the second half of a beat starts: 0.5 is a straight rhythm, 0.67 swings.</summary>
    public float Swing = 0.5f;
    public Dictionary<string, SoundLayer[]> Instruments = [];

    /// <summary>All tracks start together. The longest one determines the length of the piece; the others repeat until it ends.</summary>
    public Track[] Tracks = [];

    public override int Frames => SoundLayer.ToFrames(Tracks.Max(t => t.Length) * 60 / Beats);

    protected override void Mix(Span<float> sum, Random dice, float pitch)
    {
        float beat = 60 / Beats;
        foreach (Track track in Tracks)
        {
            SoundLayer[] instrument = Instruments[track.Instrument];
            foreach (var same in track.TonesIn(sum.Length / (beat * AudioOut.Rate)).GroupBy(static note => (note.Tone, note.Held)))
            {
                float held = same.Key.Held * beat;
                using var tone = new ScratchBuffer(FramesOf(instrument, held));
                Mix(instrument, tone.Wave, dice, Track.PitchOf(same.Key.Tone) * pitch, held);
                foreach ((float at, _, _, float gain) in same)
                    Add(tone.Wave, sum, SoundLayer.ToFrames(ApplySwing(at) * beat), gain);
            }
        }
    }

    /// <summary>Converts a position in the notes to the beat it is played on.</summary>
    float ApplySwing(float at)
    {
        float beat = MathF.Floor(at + 0.001f), part = at - beat;   // sums of thirds have rounding errors
        return beat + (part < 0.5f ? part * 2 * Swing : 1 - (1 - part) * 2 * (1 - Swing));
    }
}
