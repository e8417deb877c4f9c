using System.Numerics;

namespace Engine.Tests;

public class TextTests
{
    /// <summary>Widths at font size 100; orders are the places of the characters, from left to right.</summary>
    [Theory]
    [InlineData("Wave: 1,205", 563, "0 1 2 3 4 6 7 8 9 10")]
    [InlineData("Привет", 361, "0 1 2 3 4 5")]
    [InlineData("مرحبا 123 بك", 553, "11 10 6 7 8 4 3 2 1 0")]
    [InlineData("שלום (Foo) 10:30!", 791, "16 11 12 13 14 15 9 6 7 8 5 3 2 1 0")]
    [InlineData("Anna (שלום) 5", 635, "0 1 2 3 5 9 8 7 6 10 12")]
    [InlineData("नमस्ते", 211, "0 1 2 4 4")]
    [InlineData("สวัสดี", 225, "0 1 1 3 4 4")]
    [InlineData("你好，世界", 500, "0 1 2 3 4")]
    public void Every_script_has_its_width_and_order(string text, float width, string order)
    {
        Loop.Begin();
        var block = new TextBlock { Text = text, FontSize = 100 };
        Assert.Equal(order, string.Join(" ", block.Glyphs.ToArray().Select(g => g.Index)));
        Assert.Equal(width, block.Width, 3f);
    }
}
