using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>One of the waves that make up a sound.</summary>
sealed class SoundLayer
{
    /// <summary>How many frames pass between updates of a filter whose frequency changes.</summary>
    const int FilterUpdateInterval = 16;

    public Wave Wave;

    /// <summary>The frequency at the start and end, in Hz. For an instrument, a multiple of the note's frequency.</summary>
    public float[] F = [1];

    /// <summary>The envelope: attack, hold and decay in seconds. Without one, the wave fills a loop.</summary>
    public float[]? Env;

    /// <summary>The rate in Hz, the depth in semitones each way, and the seconds until it reaches full depth.</summary>
    public float[]? Vibrato;

    /// <summary>
    /// How many times the layer plays, the seconds from one start to the next, and up to three factors that change the pitch, gain and interval each time (1 by
    /// default).
    /// </summary>
    public float[]? Repeat;

    /// <summary>The kind, the frequency at the start and end in Hz, and the resonance.</summary>
    public JArray? Filter;
    public float Drive, Gain = 1;

    /// <summary>When the layer starts, in seconds from the start of the sound.</summary>
    public float At;

    /// <param name="pitch">Multiplies the frequency.</param>
    public void Bake(Span<float> wave, Random random, float pitch)
    {
        Oscillate(wave, pitch, random);
        if (Filter is not null)
            ApplyFilter(wave);
        if (Drive > 0)
            foreach (ref float sample in wave)
                sample = MathF.Tanh(sample * Drive);
        if (Env is not null)
            ApplyEnvelope(wave, ToFrames(Env[0]), ToFrames(Env[2]));
        foreach (ref float sample in wave)
            sample *= Gain;
    }

    /// <summary>Returns when each repetition starts, with factors for its pitch and gain.</summary>
    public IEnumerable<(float At, float Pitch, float Gain)> GetRepetitions()
    {
        float Factor(int index) => Repeat?.Length > index ? Repeat[index] : 1;
        float startTime = At;
        float pitch = 1;
        float gain = 1;
        float pause = Factor(1);
        for (int remaining = (int)Factor(0); remaining > 0; remaining--)
        {
            yield return (startTime, pitch, gain);
            startTime += pause;
            (pitch, gain, pause) = (pitch * Factor(2), gain * Factor(3), pause * Factor(4));
        }
    }

    /// <param name="heldSeconds">How many seconds to hold the note, in addition to the envelope.</param>
    /// <param name="loop">The length of the loop in seconds, for a layer without an envelope.</param>
    public int CountFrames(float heldSeconds = 0, float loop = 0) => ToFrames(Env is null ? loop : Env.Sum() + heldSeconds);
    public static int ToFrames(float seconds) => (int)MathF.Round(seconds * AudioOut.SampleRate);

    void Oscillate(Span<float> wave, float pitch, Random random)
    {
        double phaseStep = F[0] * pitch / AudioOut.SampleRate, phase = 0;
        if (Env is null)
            phaseStep = Math.Round(phaseStep * wave.Length) / wave.Length;   // a loop must consist of whole waves, or it would click
        double glide = Math.Pow(F[^1] / F[0], 1.0 / wave.Length);
        var vibrato = Vibrato is null ? default : new Vibrato(Vibrato, loop: Env is null ? wave.Length : 0);
        foreach (ref float sample in wave)
        {
            sample = Wave == Wave.Noise ? random.NextSingle() * 2 - 1 : SampleAt((float)phase, (float)phaseStep);
            phase = (phase + phaseStep * vibrato.Next()) % 1;
            phaseStep *= glide;
        }
    }

    float SampleAt(float phase, float phaseStep) => Wave switch
    {
        Wave.Sine => MathF.Sin(phase * MathF.Tau),
        Wave.Triangle => 1 - 4 * MathF.Abs((phase + 0.25f) % 1 - 0.5f),
        Wave.Square => (phase < 0.5f ? 1 : -1) + SmoothEdge(phase, phaseStep) - SmoothEdge((phase + 0.5f) % 1, phaseStep),
        _ => 2 * phase - 1 - SmoothEdge(phase, phaseStep),
    };

    /// <summary>Rounds off a jump in the wave that would otherwise cause aliasing.</summary>
    static float SmoothEdge(float phase, float phaseStep)
    {
        float after = phase / phaseStep, before = (1 - phase) / phaseStep;
        return after < 1 ? -(1 - after) * (1 - after) : before < 1 ? (1 - before) * (1 - before) : 0;
    }

    void ApplyFilter(Span<float> wave)
    {
        var kind = Enum.Parse<FilterKind>((string)Filter![0]!, ignoreCase: true);
        float from = (float)Filter[1], to = Filter.Count > 2 ? (float)Filter[2] : from, resonance = Filter.Count > 3 ? (float)Filter[3] : 0.7f;
        var filter = new Filter();
        filter.SetFrequency(from, resonance);
        if (Env is null)
            foreach (float sample in wave)
                filter.Process(sample, kind);   // run through the loop once, so that the filter starts in the state it ends in
        for (int i = 0; i < wave.Length; i++)
        {
            if (i % FilterUpdateInterval == 0)
                filter.SetFrequency(from * MathF.Pow(to / from, (float)i / wave.Length), resonance);
            wave[i] = filter.Process(wave[i], kind);
        }
    }

    static void ApplyEnvelope(Span<float> wave, int attack, int decay)
    {
        for (int i = 0; i < attack; i++)
            wave[i] *= (float)i / attack;
        for (int remaining = 0; remaining < decay; remaining++)
        {
            float fraction = (float)remaining / decay;
            wave[^(remaining + 1)] *= fraction * fraction;
        }
    }
}
