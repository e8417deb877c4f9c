using System.Numerics;

namespace Engine.Tests;

public class RectanglePackerTests
{
    [Fact]
    public void Rectangles_of_all_sizes_fill_a_page_without_overlapping()
    {
        const int side = 512;
        var packer = new RectanglePacker(side, side);
        var random = new Random(1);
        var packed = new List<Box>();
        for (int i = 0; i < 2000; i++)
        {
            int maxSize = i % 10 == 0 ? 400 : 40, width = random.Next(4, maxSize), height = random.Next(4, maxSize);
            if (packer.Allocate(width, height) is not var (x, y))
                continue;
            var area = new Box(new(x, y), new(x + width, y + height));
            Assert.Equal(area, area.ClampedTo(new(default, new Vector2(side))));
            Assert.DoesNotContain(packed, area.Expanded(-0.5f).Overlaps);
            packed.Add(area);
        }
        Assert.InRange(packed.Sum(box => box.Size.X * box.Size.Y) / (side * side), 0.85f, 1);
    }
}
