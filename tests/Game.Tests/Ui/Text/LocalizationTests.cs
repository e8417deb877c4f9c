using System.Globalization;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Ui.Text;

public sealed class LocalizationTests : IDisposable
{
    readonly ILocalization _localizationBefore = Game.Localization;
    readonly EngineLogRecorder _log = new();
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
    public void Labels_are_updated_when_the_language_changes()
    {
        (Label visible, Label hidden) = (new Label(), new Label());
        var hiddenObject = new SceneObject("Secret", active: false) { hidden, new LocalizedText { Key = "days", Text = hidden, Prefix = "3 ", UseMaxSymbols = true, MaxSymbols = 4 } };
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), new SceneObject("Text") { visible, new LocalizedText { Key = "YES", Text = visible } }, hiddenObject });
        Assert.Equal("Yes", visible.Text);
        _localization.SetLanguage("de");
        Assert.Equal(("Ja", ""), (visible.Text, hidden.Text));
        hiddenObject.Active = true;
        Assert.Equal("3 Ta.", hidden.Text);
    }

    [Fact]
    public void Missing_and_invalid_texts_are_logged_once()
    {
        for (int i = 0; i < 2; i++)
        {
            Assert.Equal("[NO KEY 'map {7']", _localization.Get("map {7", 1));
            Assert.Equal("The host of {1} offers version {0}. Only install it if you trust them.", _localization.Get("NewVersionMessage", []));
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
    [InlineData("PagedRange", "{0} von {2}", "The placeholders of the text 'PagedRange' differ between languages: [0 1 2] or [0 2].")]
    [InlineData("NO", "Nein }", "The text 'NO' in 'de' has a stray brace.")]
    [InlineData("Outfit.Requirement.Death", "Stirb {TARGT} Mal: bisher {MY}", "The text 'Outfit.Requirement.Death' in 'de' has a stray brace.")]
    public void The_content_check_reports_missing_and_invalid_texts(string key, string? german, string error)
    {
        (Locale en, Locale de) = (Locale.Read("en"), Locale.Read("de"));
        de.values.Remove(key);
        if (german != null)
            de.values.Add(key, german);

        Assert.Equal([error], LocalizationValidator.ValidateLocales([en, de]));
    }

    [Fact]
    public void The_content_check_includes_keys_generated_in_code()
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
    public void The_device_language_determines_the_texts(string culture, string code) =>
        Assert.Equal(code, LocalizationUtils.GetLanguageCode(LocalizationUtils.GetDeviceLanguage(CultureInfo.GetCultureInfo(culture))));

    [Fact]
    public void The_first_mapping_of_a_language_applies()
    {
        _localization.LanguageMapping = [new(DeviceLanguage.German, [DeviceLanguage.English]), new(DeviceLanguage.French, [DeviceLanguage.English])];
        Assert.Equal("de", _localization.DetermineLanguage());
        _localization.LanguageMapping.RemoveAt(0);
        Assert.Equal("en", _localization.DetermineLanguage());
        Assert.Empty(_log.Errors);
    }
}
