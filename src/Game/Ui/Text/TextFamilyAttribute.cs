namespace Mirevale.Ui.Text;

/// <summary>
/// Marks a static property that lists names. Behind the prefix each is the key of a text, which code puts together:
/// the content check can't find such keys by itself.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class TextFamilyAttribute(string prefix) : Attribute
{
    public string Prefix => prefix;
}
