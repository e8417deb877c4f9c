using System.Numerics;
using Engine.Tests.Content;

namespace Engine.Tests;

public class SpriteSheetTests
{
    [Fact]
    public void Sprites_take_size_pivot_and_border_from_their_sheet()
    {
        Loop.Begin();
        Assets.Root = VisualTests.ArtFolder;
        (string, Vector2, Vector2, Vector4)[] expected =
        [
            ("flag", new(100), new(20, 0), default),
            ("flag.edge", new(108), new(24, 4), default),
            ("frame", new(60), new(0, 60), new(10)),
        ];
        foreach ((string name, Vector2 size, Vector2 pivot, Vector4 border) in expected)
        {
            Sprite sprite = Assets.Get<Sprite>("shapes#" + name)!;
            Assert.Equal((name, size, pivot, border), (name, sprite.Size, sprite.Pivot, sprite.Border));
        }
        Assert.Equal((60, 60), Assets.Get<Texture>("shapes#frame") is { } texture ? (texture.Width, texture.Height) : default);
        Assert.False(Assets.Has<Sprite>("shapes#flag.edge.edge"));
    }

    [Fact]
    public void A_sheet_can_be_a_recolored_copy_of_another()
    {
        Loop.Begin();
        Assets.Root = VisualTests.ArtFolder;
        Assert.Equal((new Vector2(40), "low"), Assets.Get<Sprite>("green#flag") is { } flag ? (flag.Size, flag.Metadata["height"]) : default);
        Assert.Equal((Color.Parse("#FFC93C").Packed, Color.Parse("#37D399").Packed), (GetMiddlePixel("shapes#frame"), GetMiddlePixel("green#frame")));
        Assert.Equal(new(10), Assets.Get<Sprite>("green#frame")!.Border);
        Assert.True(Assets.Has<Sprite>("green#frame.edge"));

        static uint GetMiddlePixel(string path) => Assets.Get<Texture>(path)!.Pixels[30 * 60 + 30];
    }

    [Fact]
    public void Sheets_drawn_by_the_build_look_the_same()
    {
        using var content = new ContentFolder([.. new[] { "shapes", "green" }.Select(static name => ($"Art/{name}.svg", File.ReadAllText(Path.Combine(VisualTests.ArtFolder, name + ".svg"))))]);
        string[] expected = DescribeSprites();
        Assets.WriteIndex(Assets.Root);
        Directory.Delete(Assets.Root, recursive: true);
        Assets.Root = Assets.Root;
        Assert.Equal(expected, DescribeSprites());
        Assert.Equal(8, expected.Distinct().Count());

        static string[] DescribeSprites() =>
            [.. Assets.Paths<Texture>("Art").Select(static path => $"{path} {Assets.Get<Sprite>(path)!.Metadata.GetValueOrDefault("height")} {string.Join(' ', Assets.Get<Texture>(path)!.Pixels)}")];
    }
}
