namespace Engine;

/// <summary>A piece of music written down as notes.</summary>
sealed class Tune : SoundRecipe
{
    /// <summary>In a minute.</summary>
    public float Beats = 120;

    /// <summary>Where the second half of a beat begins: 0.5 is straight, and 0.67 swings.</summary>
    public float Swing = 0.5f;
    public Dictionary<string, SoundLayer[]> Instruments = [];

    /// <summary>They begin together. The longest says how long the piece is; the others start over until then.</summary>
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

    /// <summary>When it really comes, in beats like its place in the notes.</summary>
    float ApplySwing(float at)
    {
        float beat = MathF.Floor(at + 0.001f), part = at - beat;   // sums of thirds miss the beat by a hair
        return beat + (part < 0.5f ? part * 2 * Swing : 1 - (1 - part) * 2 * (1 - Swing));
    }
}
