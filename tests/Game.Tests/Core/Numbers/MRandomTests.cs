namespace Mirevale.Tests.Core.Numbers;

public sealed class MRandomTests : IDisposable
{
    const int PickCount = 10_000;

    readonly EngineLogRecorder _lines = new();

    public void Dispose() => _lines.Dispose();

    class Weighted(int weight) : IRandomWeight
    {
        public int RandomWeight => weight;
    }

    public static TheoryData<string, Func<int[], int>, int[], double[]> WeightedPicks => new()
    {
        { "whole weights", PickByIntegerWeight, [1000, 3000], [0.25, 0.75] },
        { "small whole weights", PickByIntegerWeight, [1, 1], [0.5, 0.5] },
        { "an item without weight", PickByIntegerWeight, [0, 5], [0, 1] },
        { "no weight at all", PickByIntegerWeight, [0, 0], [1, 0] },
        { "only one can be reached", PickByIntegerWeight, [-5, 3], [0.5, 0.5] },
        { "weights", weights => MRandom.GetWeighted([0, 1, 2], ToFloats(weights), out _), [1, 0, 3], [0.25, 0, 0.75] },
        { "no weights", weights => MRandom.GetWeighted([0, 1, 2], ToFloats(weights), out _), [0, 0, 0], [0, 0, 1] },
        { "chances", weights => MRandom.WeightedRandom(ToFloats(weights), [0, 1]), [0, 1], [0, 1] },
        { "tickets", weights => MRandom.GetWithChance([0, 1], weights), [9000, 1000], [0.9, 0.1] },
        { "entries", weights => MRandom.Get([new(0, weights[0]), new RandomEntry<int>(1, weights[1])]), [1, 1], [0.5, 0.5] },
    };

    [Theory]
    [MemberData(nameof(WeightedPicks))]
    public void Items_are_picked_according_to_their_weights(string description, Func<int[], int> pick, int[] weights, double[] expected)
    {
        int[] counts = new int[expected.Length];
        for (int i = 0; i < PickCount; i++)
            counts[pick(weights)]++;

        for (int i = 0; i < expected.Length; i++)
        {
            if (expected[i] is 0 or 1)
                Assert.Equal((description, expected[i] * PickCount), (description, counts[i]));
            else
                Assert.InRange((double)counts[i] / PickCount, expected[i] - 0.05, expected[i] + 0.05);
        }
    }

    public static TheoryData<string, Action> InvalidWeights => new()
    {
        { "an empty list", () => MRandom.GetRandom(Array.Empty<int>()) },
        { "fewer weights", () => MRandom.GetWeighted([1, 2], [1], out _) },
        { "a negative weight", () => MRandom.GetWeighted([1, 2], [2, -1], out _) },
        { "no chances", () => MRandom.WeightedRandom([0, 0], [1, 2]) },
        { "no tickets", () => MRandom.GetWithChance([1, 2], [0, 0]) },
        { "too many tickets", () => MRandom.GetWithChance([1, 2], [9000, 1001]) },
    };

    [Theory]
    [MemberData(nameof(InvalidWeights))]
    public void Invalid_weights_throw(string description, Action pick) =>
        Assert.True(Record.Exception(pick) is ArgumentException, description);

    [Fact]
    public void Picking_from_nothing_is_logged()
    {
        Assert.Null(MRandom.RandomWeight<Weighted>([]));
        Assert.Null(MRandom.WeightedRandom([1, 2], ["a"]));

        Assert.Equal(["Random error! Provided list is null or has no elements!", "Chances and Items arrays should be equal length!"], _lines.Errors);
    }

    [Fact]
    public void Signed_ranges_include_negative_numbers()
    {
        float[] numbers = [.. Enumerable.Range(0, 100).Select(_ => MRandom.SignedRange(2, 3))];

        Assert.All(numbers, number => Assert.InRange(Math.Abs(number), 2, 3));
        Assert.Contains(numbers, number => number < 0);
        Assert.Contains(numbers, number => number > 0);
    }

    static int PickByIntegerWeight(int[] weights)
    {
        Weighted[] items = [.. weights.Select(weight => new Weighted(weight))];
        return Array.IndexOf(items, MRandom.RandomWeight(items));
    }

    static float[] ToFloats(int[] weights) => [.. weights.Select(weight => (float)weight)];
}
