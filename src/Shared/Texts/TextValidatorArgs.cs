namespace Tolvar.Shared;

/// <summary>The rules for one kind of text. Lengths count UTF-16 units.</summary>
public class TextValidatorArgs
{
    public int MinLength = 4;
    public int MaxLength = 20;

    /// <summary>An empty text is measured like any other, instead of failing at once.</summary>
    public bool AllowEmptyString;

    /// <summary>What the player calls the text, for the message.</summary>
    public string NameOfTheThing = "";

    public TextValidatorArgs()
    {
    }

    public TextValidatorArgs(TextValidatorArgs other)
    {
        MinLength = other.MinLength;
        MaxLength = other.MaxLength;
        AllowEmptyString = other.AllowEmptyString;
        NameOfTheThing = other.NameOfTheThing;
    }
}
