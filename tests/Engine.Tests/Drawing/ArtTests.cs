using System.Numerics;
using Engine.Tests.Content;

namespace Engine.Tests;

public class ArtTests
{
    [Fact]
    public void Pictures_of_a_sheet_know_their_size_pivot_and_border()
    {
        Loop.Begin();
        Assets.Root = VisualTests.Art;
        (string, Vector2, Vector2, Vector4)[] table =
        [
            ("flag", new(100), new(20, 0), default),
            ("flag.edge", new(108), new(24, 4), default),
            ("frame", new(60), new(0, 60), new(10)),
        ];
        foreach ((string name, Vector2 size, Vector2 pivot, Vector4 border) in table)
        {
            Sprite sprite = Assets.Get<Sprite>("shapes#" + name)!;
            Assert.Equal((name, size, pivot, border), (name, sprite.Size, sprite.Pivot, sprite.Border));
        }
        Assert.Equal((60, 60), Assets.Get<Texture>("shapes#frame") is { } alone ? (alone.Width, alone.Height) : default);
        Assert.False(Assets.Has<Sprite>("shapes#flag.edge.edge"));
    }

    [Fact]
    public void A_sheet_may_begin_as_another_one_in_other_colours()
    {
        Loop.Begin();
        Assets.Root = VisualTests.Art;
        Assert.Equal((new Vector2(40), "low"), Assets.Get<Sprite>("green#flag") is { } flag ? (flag.Size, flag.Metadata["height"]) : default);
        Assert.Equal((Color.Parse("#FFC93C").Packed, Color.Parse("#37D399").Packed), (Middle("shapes#frame"), Middle("green#frame")));
        Assert.True(Assets.Has<Sprite>("green#frame.edge"));

        static uint Middle(string path) => Assets.Get<Texture>(path)!.Pixels[30 * 60 + 30];
    }

    [Fact]
    public void What_the_build_has_drawn_is_the_same_picture()
    {
        using var content = new ContentFolder([.. new[] { "shapes", "green" }.Select(static name => ($"Art/{name}.svg", File.ReadAllText(Path.Combine(VisualTests.Art, name + ".svg"))))]);
        string[] drawn = Look();
        Assets.WriteIndex(Assets.Root);
        Directory.Delete(Assets.Root, recursive: true);
        Assets.Root = Assets.Root;
        Assert.Equal(drawn, Look());
        Assert.Equal(8, drawn.Distinct().Count());

        static string[] Look() =>
            [.. Assets.Paths<Texture>("Art").Select(static path => $"{path} {Assets.Get<Sprite>(path)!.Metadata.GetValueOrDefault("height")} {string.Join(' ', Assets.Get<Texture>(path)!.Pixels)}")];
    }
}
