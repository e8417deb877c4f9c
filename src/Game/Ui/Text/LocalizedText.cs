namespace Mirevale.Ui.Text;

/// <summary>Shows text in the current language and updates it when the language changes.</summary>
public class LocalizedText : TextLocalizer
{
    public Label Text;
    public string Prefix = "";
    public string Postfix = "";
    public bool UseMaxSymbols;   // limit the text to MaxSymbols characters, including prefix and postfix
    public int MaxSymbols;

    public void SetKey(string key)
    {
        Key = key;
        LocalizeText();
    }

    public void LocalizeText()
    {
        string text = Prefix + Game.Localization.Get(Key).FixNewLine() + Postfix;
        Text.Text = UseMaxSymbols && text.Length > MaxSymbols ? text[..MaxSymbols] + "." : text;
    }

    protected override void OnEnabled()
    {
        Game.Localization.OnLanguageChanged.Add(LocalizeText);
        LocalizeText();
    }

    protected override void OnDisabled() => Game.Localization.OnLanguageChanged.Remove(LocalizeText);
}
