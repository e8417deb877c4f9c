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

    protected override void Mix(Span<float> sum, Random random, float pitch)
    {
        float beat = 60 / Beats;
        foreach (Track track in Tracks)
        {
            SoundLayer[] instrument = Instruments[track.Instrument];
            foreach (var notes in track.GetNotes(sum.Length / (beat * AudioOut.SampleRate)).GroupBy(static note => (note.Note, note.Held)))
            {
                float heldSeconds = notes.Key.Held * beat;
                using var buffer = new ScratchBuffer(CountFrames(instrument, heldSeconds));
                Mix(instrument, buffer.Samples, random, Track.GetFrequency(notes.Key.Note) * pitch, heldSeconds);
                foreach ((float position, _, _, float gain) in notes)
                    Add(buffer.Samples, sum, SoundLayer.ToFrames(ApplySwing(position) * beat), gain);
            }
        }
    }

    /// <summary>Converts a position in the notation to the beat it is played on.</summary>
    float ApplySwing(float position)
    {
        float beat = MathF.Floor(position + 0.001f), fraction = position - beat;   // sums of thirds have rounding errors
        return beat + (fraction < 0.5f ? fraction * 2 * Swing : 1 - (1 - fraction) * 2 * (1 - Swing));
    }
}
