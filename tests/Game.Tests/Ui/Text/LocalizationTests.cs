using System.Globalization;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Ui.Text;

public sealed class LocalizationTests : IDisposable
{
    readonly ILocalization _localizationBefore = Game.Localization;
    readonly EngineLines _log = new();
    readonly GoogleSheetsLocalization _localization;

    public LocalizationTests()
    {
        Loop.Begin();
        Game.Localization = _localization = Assets.Get<GoogleSheetsLocalization>("Localization/GoogleSheetsLocalization")!;
        _localization.Init();
    }

    public void Dispose()
    {
        Game.Localization = _localizationBefore;
        _log.Dispose();
    }

    [Fact]
    public void Labels_change_with_the_language_and_hidden_ones_when_they_are_shown()
    {
        (Label seen, Label hidden) = (new Label(), new Label());
        var secret = new SceneObject("Secret", active: false) { hidden, new LocalizedText { Key = "days", Text = hidden, Prefix = "3 ", UseMaxSymbols = true, MaxSymbols = 4 } };
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), new SceneObject("Text") { seen, new LocalizedText { Key = "YES", Text = seen } }, secret });
        Assert.Equal("Yes", seen.Text);
        _localization.SetLanguage("de");
        Assert.Equal(("Ja", ""), (seen.Text, hidden.Text));
        secret.Active = true;
        Assert.Equal("3 Ta.", hidden.Text);
    }

    [Fact]
    public void What_is_missing_or_can_not_be_filled_is_shown_and_logged_once()
    {
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal("[NO KEY 'map {7']", _localization.Get("map {7", 1));
            Assert.Equal("Version {0} is available.", _localization.Get("NewVersionMessage", []));
            Assert.Equal("[NULL KEY]", _localization.Get(null));
        }
        Assert.Equal(["map {7", "NewVersionMessage"], _log.Errors.Select(line => line.Split('\'')[1]));

        _localization.SetLanguage("xx");
        Assert.Equal("[NO LOCALE 'xx']", _localization.Get("YES"));
        Assert.False(_localization.HasKey("YES"));
        Assert.Contains("[GoogleSheetsLocalization] LanguageCode 'xx' is not supported!", _log.Errors);
    }

    [Theory]
    [InlineData("YES", null, "Texts/de has no text 'YES'.")]
    [InlineData("PagedRange", "{0} von {2}", "The text 'PagedRange' is not filled alike in all languages: [0 1 2] or [0 2].")]
    [InlineData("NO", "Nein }", "The text 'NO' in 'de' has a stray brace.")]
    [InlineData("Outfit.Requirement.Death", "Stirb {TARGT} Mal: bisher {MY}", "The text 'Outfit.Requirement.Death' in 'de' has a stray brace.")]
    public void The_content_check_names_a_text_that_is_missing_or_spoilt(string key, string? german, string mistake)
    {
        (Locale en, Locale de) = (Locale.Read("en"), Locale.Read("de"));
        de.values.Remove(key);
        if (german != null)
            de.values.Add(key, german);

        Assert.Equal([mistake], LocalizationValidator.ValidateLocales([en, de]));
    }

    [Fact]
    public void The_content_check_knows_the_keys_that_code_puts_together()
    {
        Locale en = Locale.Read("en");
        en.values.Remove("rarity.Epic");

        Assert.Equal(["Texts/en has no text 'rarity.Epic'."], LocalizationValidator.ValidateLocales([en]));
    }

    [Theory]
    [InlineData("de-AT", "de")]
    [InlineData("zh-TW", "zh-Hant")]
    [InlineData("nb-NO", "no")]
    [InlineData("hr-HR", "sh")]
    [InlineData("hi-IN", "en")]
    [InlineData("sw-KE", "en")]
    public void The_language_of_a_device(string culture, string code) =>
        Assert.Equal(code, LocalizationUtils.GetLanguageCode(LocalizationUtils.LanguageOf(CultureInfo.GetCultureInfo(culture))));

    [Fact]
    public void The_first_mapping_decides_and_an_unknown_language_falls_back()
    {
        _localization.LanguageMapping = [new(DeviceLanguage.German, [DeviceLanguage.English]), new(DeviceLanguage.French, [DeviceLanguage.English])];
        Assert.Equal("de", _localization.DetermineLanguage());
        _localization.LanguageMapping.RemoveAt(0);
        Assert.Equal("en", _localization.DetermineLanguage());
        Assert.Empty(_log.Errors);
    }
}
