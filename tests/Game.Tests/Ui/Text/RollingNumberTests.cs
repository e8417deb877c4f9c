using System.Text.RegularExpressions;
using Mirevale.Ui.Screens.Kit;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Ui.Text;

public class RollingNumberTests
{
    /// <summary>Half way, changed digits are half clear, and the old ones as well. All others stand where they stay, also in a text that is centred.</summary>
    [Theory]
    [InlineData("{0} of 4", 1, 2, "2", "1")]
    [InlineData("4 bold deeds, {0} done", 4, 5, "5", "4")]
    [InlineData("<b>Only</b> {0} to go", 1305, 1299, "299", "305")]
    [InlineData("{0}", 999, 1000, "1,000", "999")]
    [InlineData("{0}", 1000, 999, "999", "1,000")]
    [InlineData("{0}", 1000, 1005, "5", "0")]
    [InlineData("{0}", 7, 7, "", "")]
    public void Digits_that_change_roll(string sentence, int before, int now, string coming, string going)
    {
        UITextEffect_Counter counter = Put();
        counter.Set(sentence, before, instant: true);
        Loop.Frame(1);
        Assert.Equal("", HalfClear(counter.Text));

        counter.Set(sentence, now);
        Loop.Frame(30);
        Glyph[] half = counter.Text.Glyphs.ToArray();
        Assert.Equal((coming, going), (HalfClear(counter.Text), HalfClear(counter.OldText)));

        Loop.Frame(31);
        Assert.Equal(("", false), (HalfClear(counter.Text), counter.OldText.Object.Active));
        Assert.Equal(0, Garbage.OfAFrame());
        Glyph[] atRest = counter.Text.Glyphs.ToArray();
        Assert.Equal(coming.Length, half.Zip(atRest).Count(static pair => pair.First.BottomLeft != pair.Second.BottomLeft));
    }

    [Fact]
    public void A_number_that_goes_back_while_it_rolls_is_shown()
    {
        UITextEffect_Counter counter = Put();
        foreach (int number in new[] { 2, 3, 2 })
        {
            counter.Set("{0} of 4", number);
            Loop.Frame(10);
        }
        Assert.Contains(">2<", counter.Text.Text);
    }

    static UITextEffect_Counter Put()
    {
        Loop.Begin();
        Game.Localization = new KeysAsTexts("en");   // a test before may have left German
        UITextEffect_Counter counter = UiKit.Line().Centered().WithCounter();
        Scenes.Active.Add(new("canvas") { new Canvas(), counter.Object });
        return counter;
    }

    static string HalfClear(Label label)
    {
        string plain = Regex.Replace(label.Text, "<.*?>", "");
        return string.Concat(label.Glyphs.ToArray().Where(static glyph => glyph.Color.A is > 0.3f and < 0.7f).Select(glyph => plain[glyph.Index]));
    }
}
