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

    /// <summary>The parsed recipe files. Each is parsed only once, because its sounds are usually needed together.</summary>
    static readonly ConditionalWeakTable<AssetFile, JObject> ParsedRecipes = [];

    static IEnumerable<string> GetNames(AssetFile file) =>
        GetRecipes(file).Properties().SelectMany(r => Enumerable.Range(1, VariantCount), (r, n) => n == 1 ? r.Name : $"{r.Name}.{n}");

    static Sound ReadRecipe(AssetFile file, string name)
    {
        string[] parts = name.Split('.');
        var json = (JObject)GetRecipes(file)[parts[0]]!;
        SoundRecipe recipe = new ValueReader(file.ToString(), parts[0]).Fill(json["tracks"] is null ? new SoundRecipe() : new Tune(), json);
        return new(recipe.Frames, Bake);

        CompressedSamples Bake()
        {
            int seed = name.Aggregate(0, (sum, c) => sum * 31 + c);
            try
            {
                return recipe.Bake(new Random(seed), isVariant: parts.Length > 1);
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
        byte* wavSamples = null, converted = null;
        try
        {
            SDL_AudioSpec spec;
            uint length;
            int convertedLength;
            fixed (byte* start = bytes)
                if (!SDL_LoadWAV_IO(SDL_IOFromConstMem((nint)start, (nuint)bytes.Length), true, &spec, &wavSamples, &length))
                    throw CreateException(file);
            var targetFormat = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Math.Min(spec.channels, 2), freq = AudioOut.SampleRate };
            if (!SDL_ConvertAudioSamples(&spec, wavSamples, (int)length, &targetFormat, &converted, &convertedLength) || convertedLength == 0)
                throw CreateException(file);
            return new(new CompressedSamples(new ReadOnlySpan<float>(converted, convertedLength / sizeof(float))), targetFormat.channels);
        }
        finally
        {
            SDL_free(wavSamples);
            SDL_free(converted);
        }
    }

    static FormatException CreateException(AssetFile file) => new($"{file} isn't a readable WAV file.");

    [AtStart]
    static void Begin()
    {
        Assets.AddReader(".wav", ReadRecording, isHeavy: true);
        Assets.AddReader(".sound.json", ReadRecipe, GetNames, isHeavy: true);
    }

    static JObject GetRecipes(AssetFile file) => ParsedRecipes.GetValue(file, static file => file.Json);
}
