using System.Text.RegularExpressions;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Ui.Text;

public class RollingNumberTests
{
    /// <summary>Halfway through the animation, the old and new digits are half transparent. All other characters stay where they are.</summary>
    [Theory]
    [InlineData("{0} of 4", 1, 2, "2", "1")]
    [InlineData("4 bold deeds, {0} done", 4, 5, "5", "4")]
    [InlineData("<b>Only</b> {0} to go", 1305, 1299, "299", "305")]
    [InlineData("{0}", 999, 1000, "1,000", "999")]
    [InlineData("{0}", 1000, 999, "999", "1,000")]
    [InlineData("{0}", 1000, 1005, "5", "0")]
    [InlineData("{0}", 7, 7, "", "")]
    public void Only_changed_digits_roll(string sentence, int before, int now, string incoming, string outgoing)
    {
        UITextEffect_Counter counter = CreateCounter();
        counter.Set(sentence, before, instant: true);
        Loop.Frame(1);
        Assert.Equal("", GetHalfTransparentText(counter.Text));

        counter.Set(sentence, now);
        Loop.Frame(30);
        Glyph[] halfway = counter.Text.Glyphs.ToArray();
        Assert.Equal((incoming, outgoing), (GetHalfTransparentText(counter.Text), GetHalfTransparentText(counter.PreviousText)));

        Loop.Frame(31);
        Assert.Equal(("", false), (GetHalfTransparentText(counter.Text), counter.PreviousText.Object.Active));
        Assert.Equal(0, AllocationMeter.MeasureBytesPerFrame());
        Glyph[] atRest = counter.Text.Glyphs.ToArray();
        Assert.Equal(incoming.Length, halfway.Zip(atRest).Count(static pair => pair.First.BottomLeft != pair.Second.BottomLeft));
    }

    [Fact]
    public void Numbers_can_change_back_while_rolling()
    {
        UITextEffect_Counter counter = CreateCounter();
        foreach (int number in new[] { 2, 3, 2 })
        {
            counter.Set("{0} of 4", number);
            Loop.Frame(10);
        }
        Assert.Contains(">2<", counter.Text.Text);
    }

    static UITextEffect_Counter CreateCounter()
    {
        Loop.Begin();
        Game.Localization = new FakeLocalization("en");   // an earlier test may have switched to German
        UITextEffect_Counter counter = UiKit.Line().Centered().WithCounter();
        Scenes.Active.Add(new("canvas") { new Canvas(), counter.Object });
        return counter;
    }

    static string GetHalfTransparentText(Label label)
    {
        string plain = Regex.Replace(label.Text, "<.*?>", "");
        return string.Concat(label.Glyphs.ToArray().Where(static glyph => glyph.Color.A is > 0.3f and < 0.7f).Select(glyph => plain[glyph.Index]));
    }
}
