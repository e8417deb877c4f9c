namespace Mirevale.Tests.Core.Numbers;

public sealed class MRandomTests : IDisposable
{
    const int Draws = 10_000;

    readonly EngineLines _lines = new();

    public void Dispose() => _lines.Dispose();

    class Weighted(int weight) : IRandomWeight
    {
        public int RandomWeight => weight;
    }

    public static TheoryData<string, Func<int[], int>, int[], double[]> Draw => new()
    {
        { "whole weights", WholeWeight, [1000, 3000], [0.25, 0.75] },
        { "small whole weights", WholeWeight, [1, 1], [0.5, 0.5] },
        { "an item without weight", WholeWeight, [0, 5], [0, 1] },
        { "no weight at all", WholeWeight, [0, 0], [1, 0] },
        { "only one can be reached", WholeWeight, [-5, 3], [0.5, 0.5] },
        { "weights", shares => MRandom.GetWeighted([0, 1, 2], Floats(shares), out _), [1, 0, 3], [0.25, 0, 0.75] },
        { "no weights", shares => MRandom.GetWeighted([0, 1, 2], Floats(shares), out _), [0, 0, 0], [0, 0, 1] },
        { "chances", shares => MRandom.WeightedRandom(Floats(shares), [0, 1]), [0, 1], [0, 1] },
        { "tickets", shares => MRandom.GetWithChance([0, 1], shares), [9000, 1000], [0.9, 0.1] },
        { "entries", shares => MRandom.Get([new(0, shares[0]), new RandomEntry<int>(1, shares[1])]), [1, 1], [0.5, 0.5] },
    };

    [Theory]
    [MemberData(nameof(Draw))]
    public void Draws_by_share(string what, Func<int[], int> draw, int[] shares, double[] expected)
    {
        int[] counts = new int[expected.Length];
        for (int i = 0; i < Draws; i++)
            counts[draw(shares)]++;

        for (int i = 0; i < expected.Length; i++)
        {
            if (expected[i] is 0 or 1)
                Assert.Equal((what, expected[i] * Draws), (what, counts[i]));
            else
                Assert.InRange((double)counts[i] / Draws, expected[i] - 0.05, expected[i] + 0.05);
        }
    }

    public static TheoryData<string, Action> Mistakes => new()
    {
        { "nothing to choose from", () => MRandom.GetRandom(Array.Empty<int>()) },
        { "fewer weights", () => MRandom.GetWeighted([1, 2], [1], out _) },
        { "a negative weight", () => MRandom.GetWeighted([1, 2], [2, -1], out _) },
        { "no chances", () => MRandom.WeightedRandom([0, 0], [1, 2]) },
        { "no tickets", () => MRandom.GetWithChance([1, 2], [0, 0]) },
        { "too many tickets", () => MRandom.GetWithChance([1, 2], [9000, 1001]) },
    };

    [Theory]
    [MemberData(nameof(Mistakes))]
    public void Refuses_what_can_give_nothing(string what, Action draw) =>
        Assert.True(Record.Exception(draw) is ArgumentException, what);

    [Fact]
    public void Says_when_there_is_nothing_to_draw()
    {
        Assert.Null(MRandom.RandomWeight<Weighted>([]));
        Assert.Null(MRandom.WeightedRandom([1, 2], ["a"]));

        Assert.Equal(["Random error! Provided list is null or has no elements!", "Chances and Items arrays should be equal length!"], _lines.Errors);
    }

    [Fact]
    public void A_signed_range_stays_outside_its_gap()
    {
        float[] drawn = [.. Enumerable.Range(0, 100).Select(_ => MRandom.SignedRange(2, 3))];

        Assert.All(drawn, number => Assert.InRange(Math.Abs(number), 2, 3));
        Assert.Contains(drawn, number => number < 0);
        Assert.Contains(drawn, number => number > 0);
    }

    static int WholeWeight(int[] weights)
    {
        Weighted[] items = [.. weights.Select(weight => new Weighted(weight))];
        return Array.IndexOf(items, MRandom.RandomWeight(items));
    }

    static float[] Floats(int[] shares) => [.. shares.Select(share => (float)share)];
}
