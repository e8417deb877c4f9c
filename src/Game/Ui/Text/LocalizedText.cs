namespace Mirevale.Ui.Text;

/// <summary>Keeps a text in the player's language.</summary>
public class LocalizedText : TextLocalizer
{
    public Label Text;
    public string Prefix = "";
    public string Postfix = "";

    /// <summary>Cuts what is longer, prefix and postfix included, and ends it with a full stop.</summary>
    public bool UseMaxSymbols;
    public int MaxSymbols;

    /// <summary>From now on.</summary>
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
