using System.Runtime.CompilerServices;
using Newtonsoft.Json.Linq;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Reads recordings, and bakes sounds from recipes and notes. Works on any thread.</summary>
static class SoundReader
{
    /// <summary>A recipe makes three variants: "step", "step.2" and "step.3".</summary>
    const int VariantCount = 3;

    /// <summary>Parsed files. After one sound in a file, the others are usually needed as well.</summary>
    static readonly ConditionalWeakTable<AssetFile, JObject> Read = [];

    static IEnumerable<string> Names(AssetFile file) =>
        Recipes(file).Properties().SelectMany(r => Enumerable.Range(1, VariantCount), (r, n) => n == 1 ? r.Name : $"{r.Name}.{n}");

    static Sound ReadRecipe(AssetFile file, string name)
    {
        string[] parts = name.Split('.');
        var json = (JObject)Recipes(file)[parts[0]]!;
        SoundRecipe recipe = new ValueReader(file.ToString(), parts[0]).Fill(json["tracks"] is null ? new SoundRecipe() : new Tune(), json);
        return new(recipe.Frames, Bake);

        CompressedSamples Bake()
        {
            int seed = name.Aggregate(0, (sum, c) => sum * 31 + c);
            try
            {
                return recipe.Bake(new Random(seed), isOther: parts.Length > 1);
            }
            catch (Exception e)
            {
                EngineLog.Error($"{file}, {name}: {e.Message}");
                return new(new float[recipe.Frames]);
            }
        }
    }

    static unsafe Sound ReadRecording(AssetFile file, string name)
    {
        byte[] bytes = file.Bytes;
        byte* read = null, converted = null;
        try
        {
            SDL_AudioSpec spec;
            uint length;
            int convertedLength;
            fixed (byte* start = bytes)
                if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)start, (nuint)bytes.Length), true, &spec, &read, &length))
                    throw Broken(file);
            var ours = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Math.Min(spec.channels, 2), freq = AudioOut.Rate };
            if (!SDL_ConvertAudioSamples(&spec, read, (int)length, &ours, &converted, &convertedLength) || convertedLength == 0)
                throw Broken(file);
            return new(new CompressedSamples(new ReadOnlySpan<float>(converted, convertedLength / sizeof(float))), ours.channels);
        }
        finally
        {
            SDL_free(read);
            SDL_free(converted);
        }
    }

    static FormatException Broken(AssetFile file) => new($"{file} is no readable recording.");

    [AtStart]
    static void Begin()
    {
        Assets.AddReader(".wav", ReadRecording, heavy: true);
        Assets.AddReader(".sound.json", ReadRecipe, Names, heavy: true);
    }

    static JObject Recipes(AssetFile file) => Read.GetValue(file, static file => file.Json);
}
