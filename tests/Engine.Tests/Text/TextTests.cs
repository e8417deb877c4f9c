using System.Numerics;
using Engine.Tests.Content;

namespace Engine.Tests;

public class TextTests
{
    /// <summary>Widths are for font size 100. The order lists the character index of each glyph, from left to right.</summary>
    [Theory]
    [InlineData("Wave: 1,205", 563, "0 1 2 3 4 6 7 8 9 10")]
    [InlineData("Привет", 361, "0 1 2 3 4 5")]
    [InlineData("مرحبا 123 بك", 553, "11 10 6 7 8 4 3 2 1 0")]
    [InlineData("שלום (Foo) 10:30!", 791, "16 11 12 13 14 15 9 6 7 8 5 3 2 1 0")]
    [InlineData("Anna (שלום) 5", 635, "0 1 2 3 5 9 8 7 6 10 12")]
    [InlineData("नमस्ते", 211, "0 1 2 4 4")]
    [InlineData("สวัสดี", 225, "0 1 1 3 4 4")]
    [InlineData("你好，世界", 500, "0 1 2 3 4")]
    public void Every_script_has_the_right_width_and_order(string text, float width, string order)
    {
        Loop.Begin();
        var block = new TextBlock { Text = text, FontSize = 100 };
        Assert.Equal(order, string.Join(" ", block.Glyphs.ToArray().Select(g => g.Index)));
        Assert.Equal(width, block.Width, 3f);
    }

    /// <summary>Gives the text room for two lines, each as wide as the text in <paramref name="widthOf"/>.</summary>
    [Theory]
    [InlineData("one two three", "one two", true, false, "onetwo|three")]
    [InlineData("one two", "one two", true, true, "onetwo")]
    [InlineData("one\r\n\ntwo", "one", true, false, "one||two")]
    [InlineData("Wi-Fi -5 2024-05", "Wi-Fi", true, false, "Wi-Fi|-5|202|4-05")]
    [InlineData("unbreakable", "unbreak", true, false, "unbreak|able")]
    [InlineData("你好，世界", "你好", true, false, "你|好，|世界")]
    [InlineData("one two three", "one two", false, true, "onet…")]
    [InlineData("one two three four", "one two", true, true, "onetwo|three…")]
    [InlineData("שלום עולם", "שלום", false, true, "…לש")]
    public void Lines_wrap_or_are_truncated(string text, string widthOf, bool wraps, bool truncates, string lines)
    {
        Loop.Begin();
        var block = new TextBlock { Text = text, Wraps = wraps, Truncates = truncates };
        block.MaxSize = new(new TextBlock { Text = widthOf }.Width, 2.1f * block.FontSize * 1.36f);
        string[] actualLines = [.. Enumerable.Repeat("", 1 + block.Glyphs.ToArray().Max(g => g.Line))];
        foreach (Glyph g in block.Glyphs)
            actualLines[g.Line] += g.Index < 0 ? '…' : text[g.Index];
        Assert.Equal(lines, string.Join("|", actualLines));
        if (!truncates)
            Assert.Equal(actualLines.Length * block.FontSize * 1.36f, block.Height, 0.5f);
    }

    [Fact]
    public void Tags_change_the_style_unless_they_are_escaped()
    {
        Loop.Begin();
        var block = new TextBlock { Text = "a<color=#FF0000>b<size=50%>c</color>d</size><u></b>" };
        Assert.Equal("abcd<u></b>".Length, block.Glyphs.Length);
        Assert.Equal([Color.White, new(1, 0, 0), new(1, 0, 0), Color.White], block.Glyphs[..4].ToArray().Select(g => g.Color));
        Assert.Equal([22, 22, 11, 11, 22], block.Glyphs[..5].ToArray().Select(g => g.Size));

        string name = "</color><b>Eve</b>";
        block.Text = $"<color=#FF0000>{RichText.Escape(name)}</color>";
        Assert.Equal(name.Length, block.Glyphs.Length);
        Assert.All(block.Glyphs.ToArray(), g => Assert.Equal(new(1, 0, 0), g.Color));
        Assert.Equal(new TextBlock { Text = "< >" }.Width, new TextBlock { Text = RichText.Escape("< >") }.Width);
    }

    [Fact]
    public void Icons_appear_between_letters_but_have_no_index()
    {
        using var folder = new ContentFolder(("Icons/Coins.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 10" width="20" height="10"/>"""));
        RichText.IconPath = "Icons/";
        var block = new TextBlock { Text = """5<sprite name="Coins">6<sprite name="Gone">7""" };
        Assert.Equal([0, -1, 1, 2], block.Glyphs.ToArray().Select(g => g.Index));
        Vector2 size = block.Glyphs[1].TopRight - block.Glyphs[1].BottomLeft;
        Assert.Equal(2, size.X / size.Y, 1e-3f);
        Assert.Equal(["There is no Sprite 'Icons/Gone'."], folder.Errors);
    }

    /// <summary>Tests a thumb with a skin tone, a flag, an astronaut, a keycap and a pointing finger. Each must be a single glyph.</summary>
    [Fact]
    public void Emoji_have_their_own_colors()
    {
        using var host = new OffscreenHost(310, 60);
        Loop.Begin(host);
        var block = new TextBlock { Text = "a👍🏽🇫🇷👩🏽‍🚀1️⃣☝🏽", FontSize = 40, Color = new(0, 0, 0) };
        Assert.Equal([0, 1, 5, 9, 16, 19], block.Glyphs.ToArray().Select(g => g.Index));

        host.Renderer.Begin(null, Matrix3x2.Identity, Color.White);
        block.Draw(host.Renderer, Matrix3x2.CreateTranslation(0, 58), Color.White);
        Texture picture = host.Renderer.ReadPixels(null);
        Assert.Equal([false, true, true, true, true, true], block.Glyphs.ToArray().Select(glyph => Enumerable.Range((int)glyph.BottomLeft.X, 20)
            .Any(x => Color.Unpack(picture.Pixels[30 * picture.Width + x]) is var color && MathF.Abs(color.R - color.B) > 0.1f)));
    }

    [Fact]
    public void Changing_texts_leak_nothing_and_static_ones_allocate_nothing()
    {
        using var host = new OffscreenHost();
        Loop.Begin(host);
        host.Renderer.Begin(null, Matrix3x2.Identity, null);
        var block = new TextBlock();
        void CountUp(int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                block.Text = $"<b>{i / 6000:00}:{i / 100 % 60:00}</b>.{i % 100:00}";
                block.Draw(host.Renderer, Matrix3x2.Identity, Color.White);
            }
        }
        CountUp(0, 5000);
        long bytesBefore = GC.GetTotalMemory(true);
        CountUp(5000, 15000);
        Assert.InRange(GC.GetTotalMemory(true) - bytesBefore, long.MinValue, 100_000);

        bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            block.Draw(host.Renderer, Matrix3x2.CreateTranslation(i, 0), Color.White);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - bytesBefore);
    }
}
