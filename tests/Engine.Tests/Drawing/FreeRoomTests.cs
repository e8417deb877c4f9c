using System.Numerics;

namespace Engine.Tests;

public class FreeRoomTests
{
    [Fact]
    public void Pictures_of_all_sizes_fill_a_page_without_touching()
    {
        const int side = 512;
        var room = new RectanglePacker(side, side);
        var dice = new Random(1);
        var taken = new List<Box>();
        for (int i = 0; i < 2000; i++)
        {
            int most = i % 10 == 0 ? 400 : 40, width = dice.Next(4, most), height = dice.Next(4, most);
            if (room.Allocate(width, height) is not var (x, y))
                continue;
            var place = new Box(new(x, y), new(x + width, y + height));
            Assert.Equal(place, place.ClampedTo(new(default, new Vector2(side))));
            Assert.DoesNotContain(taken, place.Expanded(-0.5f).Overlaps);
            taken.Add(place);
        }
        Assert.InRange(taken.Sum(box => box.Size.X * box.Size.Y) / (side * side), 0.85f, 1);
    }
}
