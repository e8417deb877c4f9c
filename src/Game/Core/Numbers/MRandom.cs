using System.Text;
using Mirevale.Core.Storage;

namespace Mirevale.Core.Numbers;

/// <summary>Generates random numbers that are reproducible for a given seed.</summary>
public static class MRandom
{
    static readonly int[] RandomIndexesCache = new int[10_000];

    public static float Range(float min, float max) => GameRandom.Between(min, max);

    public static float Range(Vector2 minMax) => Range(minMax.X, minMax.Y);

    /// <summary>Returns a random integer. The maximum is exclusive, unless it equals the minimum.</summary>
    public static int Range(int min, int max) => GameRandom.Shared.Next(min, max);

    /// <summary>Returns a random number between the two limits, with a random sign.</summary>
    public static float SignedRange(float absMin, float absMax) => Range(absMin, absMax) * Sign();

    public static int Sign() => GetBool() ? -1 : 1;

    public static bool GetBool() => Range(0, 2) == 0;

    /// <summary>Returns true with the given probability, from 0 to 1.</summary>
    public static bool Chance(float value) => value >= Range(0f, 1f);

    public static T GetRandom<T>(IReadOnlyList<T> items) =>
        items.Count > 0 ? items[Range(0, items.Count)] : throw new ArgumentException("Can't pick from an empty list.", nameof(items));

    public static T RandomEnum<T>() where T : struct, Enum => GetRandom(Enum.GetValues<T>());

    /// <summary>Picks a random item by weight, or the first one if all weights are 0. Returns the default for an empty list.</summary>
    public static T? RandomWeight<T>(IReadOnlyList<T>? items) where T : IRandomWeight
    {
        if (items is not { Count: > 0 })
        {
            EngineLog.Error("Random error! Provided list is null or has no elements!");
            return default;
        }

        int total = 0;
        for (int i = 0; i < items.Count; i++)   // unlike foreach, this doesn't allocate an enumerator
            total += items[i].RandomWeight;
        if (total == 0)
            return items[0];
        int remaining = Range(0, Math.Max(0, total));
        for (int i = 0; i < items.Count; i++)
        {
            remaining -= items[i].RandomWeight;
            if (remaining < 0)
                return items[i];
        }

        EngineLog.Error("Can't determine random item using weights. Falling back to random element pick!");
        return GetRandom(items);
    }

    /// <summary>Picks a random item by weight, or the last one if all weights are 0.</summary>
    public static T GetWeighted<T>(T[] array, float[] weights, out int index)
    {
        if (array is not { Length: > 0 } || weights?.Length != array.Length)
            throw new ArgumentException("Array and weights must be non-null and of the same length.");
        if (weights.Any(weight => weight < 0))
            throw new ArgumentException("Weights cannot be negative.");

        float target = Range(0, weights.Sum());
        float total = 0;
        index = Array.FindIndex(weights, weight => (total += weight) > target);
        if (index < 0)
            index = array.Length - 1;
        return array[index];
    }

    /// <summary>Picks a random item by its chance. Returns the default if the arrays differ in length.</summary>
    public static T? WeightedRandom<T>(float[] chances, T[] items)
    {
        if (chances.Length != items.Length)
        {
            Log.Error("Chances and Items arrays should be equal length!");
            return default;
        }
        if (chances.Sum() == 0)
            throw new ArgumentException("All chances are 0.", nameof(chances));
        return GetWeighted(items, chances, out _);
    }

    /// <summary>Picks a random item by weight. The weights must not add up to more than 10,000.</summary>
    public static T Get<T>(IReadOnlyList<RandomEntry<T>> entries)
    {
        int ticketCount = 0;
        for (int i = 0; i < entries.Count; i++)
            AddTickets(i, entries[i].probability, ref ticketCount);
        return entries[DrawTicket(ticketCount)].item;
    }

    public static T GetWithChance<T>(T[] items, int[] chances)
    {
        int ticketCount = 0;
        for (int i = 0; i < items.Length; i++)
            AddTickets(i, chances[i], ref ticketCount);
        return items[DrawTicket(ticketCount)];
    }

    /// <summary>Creates a generator that produces the same sequence every time on the same device.</summary>
    public static Random CreateDeviceStableRandom() =>
        new((int)(CRC32.ComputeChecksum(Encoding.UTF8.GetBytes(DeviceGuid.GetGuid())) % int.MaxValue));

    static void AddTickets(int index, int count, ref int ticketCount)
    {
        RandomIndexesCache.AsSpan(ticketCount, count).Fill(index);
        ticketCount += count;
    }

    static int DrawTicket(int ticketCount) =>
        ticketCount > 0 ? RandomIndexesCache[Range(0, ticketCount)] : throw new ArgumentException("All chances are 0.");
}
