using Mirevale.Unused.Numbers;

namespace Mirevale.Tests.Unused.Numbers;

public class FastSortTests
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 2)]
    [InlineData(16, 4)]
    [InlineData(17, 3)]
    [InlineData(500, 5)]
    [InlineData(500, 10_000)]
    public void Only_the_given_range_is_sorted(int count, int distances)
    {
        var random = new Random(count);
        (int Distance, int Placement)[] hits = [.. Enumerable.Range(0, count + 2).Select(index => (random.Next(distances), index))];
        (int, int)[] expected = [hits[0], .. hits[1..^1].OrderBy(hit => hit.Distance), hits[^1]];

        FastSort.Sort(hits, 1, count, (a, b) => a.Distance.CompareTo(b.Distance));

        if (count <= 16)
            Assert.Equal(expected, hits);
        Assert.Equal(expected.Select(hit => hit.Item1), hits.Select(hit => hit.Distance));
        Assert.Equal(count + 2, hits.Distinct().Count());
    }

    [Fact]
    public void Allocates_nothing()
    {
        float[] distances = new float[32];
        Comparison<float> compare = static (a, b) => a.CompareTo(b);
        Sort();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Sort();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        void Sort()
        {
            for (int i = 0; i < distances.Length; i++)
                distances[i] = i * 7 % 32;
            FastSort.Sort(distances, 0, distances.Length - 1, compare);
        }
    }
}
