using System.Runtime.InteropServices;

namespace Mirevale.DevTools;

/// <summary>Records the game's sound, so it can be analysed in other programs.</summary>
static class SoundRecorder
{
    const short Channels = 2, BytesPerSample = sizeof(short);

    /// <summary>Records sound for a number of seconds (real time), while the script continues. Usage: do sound.record level.wav 60.</summary>
    [Command("sound.record")]
    static void Record(string file, float seconds) => Save(file, seconds).Forget();

    static async Task Save(string file, float seconds)
    {
        var samples = new List<short>();
        void Listen(ReadOnlySpan<float> stereo)
        {
            foreach (float sample in stereo)
                samples.Add((short)MathF.Round(sample * short.MaxValue));
        }
        AudioOut.Mixed += Listen;
        await After.RealSeconds(seconds);
        AudioOut.Mixed -= Listen;
        WriteWave(file, MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(samples)));
    }

    static void WriteWave(string file, ReadOnlySpan<byte> samples)
    {
        using var wave = new BinaryWriter(File.Create(file));
        wave.Write("RIFF"u8);
        wave.Write(36 + samples.Length);
        wave.Write("WAVEfmt "u8);
        wave.Write(16);
        wave.Write((short)1);
        wave.Write(Channels);
        wave.Write(AudioOut.SampleRate);
        wave.Write(AudioOut.SampleRate * Channels * BytesPerSample);
        wave.Write((short)(Channels * BytesPerSample));
        wave.Write((short)(8 * BytesPerSample));
        wave.Write("data"u8);
        wave.Write(samples.Length);
        wave.Write(samples);
    }
}
