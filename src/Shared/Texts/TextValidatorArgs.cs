namespace Tolvar.Shared;

/// <summary>The rules for a type of text. Lengths are in UTF-16 code units.</summary>
public class TextValidatorArgs
{
    public int MinLength = 4;
    public int MaxLength = 20;

    /// <summary>Whether an empty string is valid. Has no effect if <see cref="MinLength"/> is above 0.</summary>
    public bool AllowEmptyString;

    /// <summary>The name for the text in error messages.</summary>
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
